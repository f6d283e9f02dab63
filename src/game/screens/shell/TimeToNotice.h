#pragma once

namespace Quenvale::Emberfield::UI {

// In seconds. A press so soon after something has opened by itself was still meant for what lies below.
inline constexpr float kTimeToNotice = 0.6f;

}  // namespace Quenvale::Emberfield::UI
