#pragma once

#include <cstdint>

#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Save {

// Ends once all is on disk. For what has to be there before a server is asked, see OwedPayment. Fails with
// this code if that can't be.
Engine::Task<> SaveNow();
inline constexpr std::int64_t kNotSaved = -198;

}  // namespace Quenvale::GameCore::Features::Save
