#pragma once

#include <cstdint>

#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Save {

// Saves. Ends once everything is on disk, or fails with kNotSaved. OwedPayment needs this before a server is
// asked.
Engine::Task<> SaveNow();
inline constexpr std::int64_t kNotSaved = -198;

}  // namespace Quenvale::GameCore::Features::Save
