#pragma once

#include <type_traits>
#include <utility>

#include "core/results/AsyncResult.h"
#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::DelegateUtils {

// Call the callback unless it is empty.
template <class... Values>
void SafeInvoke(const Block<Values...>& block, std::type_identity_t<Values>... values) {
  if (block) block(std::forward<Values>(values)...);
}

inline void SafeInvoke(const FailBlock& block, std::int64_t errorCode = kUnknownError,
                       const std::string& message = {}) {
  if (block) block(errorCode, message);
}

// Passes on the error of a failed result, with the code 0 if it has none.
template <class T>
void SafeInvoke(const FailBlock& block, const AsyncResult<T>& result) {
  if (block) block(result.ErrorCodeOrDefault(), result.ErrorMessage);
}

}  // namespace Quenvale::GameCore::DelegateUtils
