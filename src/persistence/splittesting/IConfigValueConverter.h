#pragma once

#include <string>

namespace Quenvale::GameCore::Features::SplitTesting {

// Converts a value of the remote configuration.
template <class T>
class IConfigValueConverter {
 public:
  virtual ~IConfigValueConverter() = default;
  virtual T Convert(const std::string& value) const = 0;
};

}  // namespace Quenvale::GameCore::Features::SplitTesting
