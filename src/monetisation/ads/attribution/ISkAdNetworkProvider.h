#pragma once

#include <string>
#include <vector>

namespace Quenvale::GameCore::Features::Ads {

// The identifiers by which ad networks learn that their ad has brought a player.
class ISkAdNetworkProvider {
 public:
  virtual ~ISkAdNetworkProvider() = default;
  virtual std::vector<std::string> Identifiers() const = 0;
};

}  // namespace Quenvale::GameCore::Features::Ads
