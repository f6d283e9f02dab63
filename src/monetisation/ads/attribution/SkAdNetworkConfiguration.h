/*
 * Supplies the ad network identifiers from a plain list that is itself a settings field.
 * Identifiers hands out a copy, so a caller can't change the settings through it.
 */
#pragma once

#include "data/Settings.h"
#include "monetisation/ads/attribution/ISkAdNetworkProvider.h"

namespace Quenvale::GameCore::Features::Ads {

// Identifiers that a designer lists.
class SkAdNetworkConfiguration final : public Engine::SettingsObject, public ISkAdNetworkProvider {
 public:
  std::vector<std::string> Identifiers() const override { return identifiers; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, identifiers); }

 private:
  std::vector<std::string> identifiers;
};

}  // namespace Quenvale::GameCore::Features::Ads
