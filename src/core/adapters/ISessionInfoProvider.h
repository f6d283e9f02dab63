#pragma once

#include <string>

namespace Quenvale::GameCore {

class ISessionInfoProvider {
 public:
  virtual ~ISessionInfoProvider() = default;
  virtual std::string SessionId() const = 0;
};

}  // namespace Quenvale::GameCore
