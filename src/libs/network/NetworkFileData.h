#pragma once

#include <string>
#include <utility>

namespace Quenvale::GameCore::Networking {

class NetworkFileData {
 public:
  NetworkFileData(std::string data, std::string name, std::string mime)
      : data(std::move(data)), name(std::move(name)), mime(std::move(mime)) {}

  const std::string& Data() const { return data; }
  const std::string& Name() const { return name; }
  const std::string& Mime() const { return mime; }

 private:
  std::string data;
  std::string name;
  std::string mime;
};

}  // namespace Quenvale::GameCore::Networking
