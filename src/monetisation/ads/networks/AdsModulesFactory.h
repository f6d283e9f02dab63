#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "data/Fields.h"
#include "monetisation/ads/networks/AdsNetModule.h"

namespace Quenvale::GameCore::Features::Ads {

struct AdsSettings {
  std::string applovinSdkKey;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, applovinSdkKey); }
};

// Makes a module for each network that the game knows. Those without a section in the parameter file are off.
class AdsModulesFactory {
 public:
  explicit AdsModulesFactory(AdsSettings settings) : settings(std::move(settings)) {}

  std::vector<std::unique_ptr<AdsNetModule>> CreateModules(const Engine::Json& node) const;

 private:
  AdsSettings settings;
};

}  // namespace Quenvale::GameCore::Features::Ads
