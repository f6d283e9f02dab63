#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>

namespace Quenvale::GameCore {

// The answer of an awaited operation. It is a success if its code is empty or 0.
template <class T = void>
struct AsyncResult {
  T Result{};
  std::optional<std::int64_t> ErrorCode;
  std::string ErrorMessage;

  AsyncResult() = default;
  explicit AsyncResult(T result) : Result(std::move(result)) {}
  AsyncResult(std::int64_t errorCode, std::string errorMessage)
      : ErrorCode(errorCode), ErrorMessage(std::move(errorMessage)) {}

  std::int64_t ErrorCodeOrDefault() const { return ErrorCode.value_or(0); }
  bool Success() const { return ErrorCodeOrDefault() == 0; }
};

template <>
struct AsyncResult<void> {
  std::optional<std::int64_t> ErrorCode;
  std::string ErrorMessage;

  AsyncResult() = default;
  AsyncResult(std::int64_t errorCode, std::string errorMessage)
      : ErrorCode(errorCode), ErrorMessage(std::move(errorMessage)) {}

  std::int64_t ErrorCodeOrDefault() const { return ErrorCode.value_or(0); }
  bool Success() const { return ErrorCodeOrDefault() == 0; }
};

}  // namespace Quenvale::GameCore
