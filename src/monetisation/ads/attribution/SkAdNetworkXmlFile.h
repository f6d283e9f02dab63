#pragma once

#include "data/Settings.h"
#include "monetisation/ads/attribution/ISkAdNetworkProvider.h"

namespace Quenvale::GameCore::Features::Ads {

// Identifiers in the XML form in which the networks publish them: a "dict" with a "string" for each.
class SkAdNetworkXmlFile final : public Engine::SettingsObject, public ISkAdNetworkProvider {
 public:
  std::vector<std::string> Identifiers() const override;  // throws if the asset is no XML

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, textAsset); }

 private:
  std::string textAsset;  // its path
};

}  // namespace Quenvale::GameCore::Features::Ads
