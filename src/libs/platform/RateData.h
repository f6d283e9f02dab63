#pragma once

#include <string>

namespace Quenvale::GameCore {

// The program whose store page the rate prompt opens.
struct RateData {
  std::string appId;
};

}  // namespace Quenvale::GameCore
