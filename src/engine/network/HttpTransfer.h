#pragma once

#include <memory>

namespace Engine {

class HttpExchange;

// Watches or aborts a request that is under way. It may be copied, destroyed early, or kept for longer than
// the request.
class HttpTransfer {
 public:
  HttpTransfer() = default;
  explicit HttpTransfer(std::weak_ptr<HttpExchange> exchange) : exchange(std::move(exchange)) {}

  // The share of the answer's body that has arrived; 0 while its length is unknown, 1 after the end.
  double Progress() const;

  // The request's handler is still called once, in a later frame, with HttpFailure::Aborted.
  void Abort();

 private:
  std::weak_ptr<HttpExchange> exchange;
};

}  // namespace Engine
