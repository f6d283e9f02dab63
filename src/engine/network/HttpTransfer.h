#pragma once

#include <cstdint>
#include <memory>

namespace Engine {

class HttpExchange;

// Watches or aborts a request that is under way. It may be copied, destroyed early, or kept for longer than
// the request.
class HttpTransfer {
 public:
  HttpTransfer() = default;
  explicit HttpTransfer(std::weak_ptr<HttpExchange> exchange) : exchange(std::move(exchange)) {}

  // Stays true until DeliverAnswers, which calls the handler, has ended.
  bool IsUnderWay() const { return !exchange.expired(); }

  // The share of the answer's body that has arrived; 0 while its length is unknown, 1 after the end.
  double Progress() const;
  std::int64_t BytesReceived() const;  // 0 after the end

  // The request's handler is still called once, in a later frame, with HttpFailure::Aborted.
  void Abort();

 private:
  std::weak_ptr<HttpExchange> exchange;
};

}  // namespace Engine
