#pragma once

#include <cstdint>
#include <functional>
#include <string>

namespace Quenvale::GameCore {

// How operations report back: success with no, one or two values, or failure with a code and a message. Each
// may be empty. Whoever keeps one beyond the call binds it to its owner first (events/Bound.h).
template <class... Values>
using Block = std::function<void(Values...)>;
using FailBlock = std::function<void(std::int64_t errorCode, const std::string& message)>;

// The code of a failure without a known reason.
inline constexpr std::int64_t kUnknownError = -1;

// The payload of events that only say that something happened.
struct Null {};

}  // namespace Quenvale::GameCore
