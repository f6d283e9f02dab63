#pragma once

#include <string>

#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::QVGames {

// Says in the player's language what the other games are, and where he gets them.
class GamesDescriptionView final : public Engine::Component {
 public:
  const std::string& GetLocalizationKey() const { return googlePlayKey; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, descriptionText, googlePlayKey, appStoreKey, toUpper);
  }

 protected:
  void OnCreated() override;

 private:
  void ShowText();

  Engine::Ref<Engine::Text> descriptionText;
  std::string googlePlayKey;
  std::string appStoreKey;
  bool toUpper = false;
};

}  // namespace Quenvale::GameCore::Features::QVGames
