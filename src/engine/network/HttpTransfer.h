#pragma once

#include <cstdint>
#include <memory>

namespace Engine {

class HttpExchange;

// The hold that a caller has on a request under way. It may be copied, dropped, and kept for longer than the
// request.
class HttpTransfer {
 public:
  HttpTransfer() = default;
  explicit HttpTransfer(std::weak_ptr<HttpExchange> exchange) : exchange(std::move(exchange)) {}

  // False as soon as the answer was delivered.
  bool IsUnderWay() const { return !exchange.expired(); }

  // Of the answer's body, 0 to 1. It stays 0 while the server tells no length, and is 1 after the end.
  double Progress() const;
  std::int64_t BytesReceived() const;  // 0 after the end

  // The request still gets its one answer, in a later frame: that it was aborted.
  void Abort();

 private:
  std::weak_ptr<HttpExchange> exchange;
};

}  // namespace Engine
