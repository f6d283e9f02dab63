#pragma once

#include <string>

namespace Quenvale::GameCore::Features::SplitTesting {

// Reads a value of the remote configuration, which are all texts.
template <class T>
class IConfigValueConverter {
 public:
  virtual ~IConfigValueConverter() = default;
  virtual T Convert(const std::string& value) const = 0;
};

}  // namespace Quenvale::GameCore::Features::SplitTesting
