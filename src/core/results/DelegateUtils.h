#pragma once

#include <type_traits>
#include <utility>

#include "core/results/AsyncResult.h"
#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::DelegateUtils {

// Each calls its callback if there is one.
template <class... Values>
void SafeInvoke(const Block<Values...>& block, std::type_identity_t<Values>... values) {
  if (block) block(std::forward<Values>(values)...);
}

inline void SafeInvoke(const FailBlock& block, std::int64_t errorCode = kUnknownError,
                       const std::string& message = {}) {
  if (block) block(errorCode, message);
}

// For the failure path: the result's code is passed on as it is, 0 if there is none.
template <class T>
void SafeInvoke(const FailBlock& block, const AsyncResult<T>& result) {
  if (block) block(result.ErrorCodeOrDefault(), result.ErrorMessage);
}

}  // namespace Quenvale::GameCore::DelegateUtils
