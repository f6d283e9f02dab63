#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <utility>

namespace Quenvale::GameCore {

// What an awaited operation answers. Without a code, or with the code 0, it is a success.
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
