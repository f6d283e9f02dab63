#pragma once

#include <string>
#include <utility>
#include <vector>

namespace Engine {

// Headers or form fields, in the order in which they are sent.
using HttpFields = std::vector<std::pair<std::string, std::string>>;

// What all requests have in common. Limits are real seconds; 0 means no limit, but 300 for `connectLimit`.
struct HttpRequest {
  std::string url;
  HttpFields headers = {};
  double timeLimit = 0;  // from the start to the last byte
  double connectLimit = 10;
  double silenceLimit = 30;  // without a byte in either direction
};

// One section of a multipart body; with a file name it is sent as a file.
struct HttpPart {
  std::string name;
  std::string data;
  std::string contentType = {};
  std::string fileName = {};
};

}  // namespace Engine
