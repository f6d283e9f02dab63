#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "network/HttpRequest.h"

namespace Engine {

enum class HttpFailure {
  None,
  Status,      // the server answered, with 400 or above; for a download, with anything but success
  Connection,  // no server, or the connection broke
  TimedOut,
  Aborted,
  Other,  // an address or header that can't be sent, a file that can't be written, too large an answer
};

// How a request ended.
struct HttpAnswer {
  HttpFailure failure = HttpFailure::None;
  std::string error;  // what failed, for people; empty on success
  int status = 0;     // 0: no answer came
  HttpFields headers;
  std::string body;  // empty for downloads

  bool IsSuccess() const { return failure == HttpFailure::None; }

  // The header's value, whatever the case of its name.
  const std::string* FindHeader(std::string_view name) const;
};

using HttpHandler = std::function<void(const HttpAnswer&)>;

}  // namespace Engine
