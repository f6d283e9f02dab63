#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace Quenvale::GameCore {

// The callbacks by which operations report success or failure. They may be empty. A callback that is kept
// beyond the call has to be bound to the object that it uses (events/Bound.h).
template <class... Values>
using Block = std::function<void(Values...)>;
using FailBlock = std::function<void(std::int64_t errorCode, const std::string& message)>;

// The code of failures that have no code of their own.
inline constexpr std::int64_t kUnknownError = -1;

// The payload of events that only say that something happened.
struct Null {};

}  // namespace Quenvale::GameCore
