#pragma once

#include <cstdint>
#include <vector>

#include "clans/ui/perks/PerksScreenController.h"
#include "clans/ui/widgets/SimpleContentRolldown.h"
#include "events/Event.h"
#include "ui/widgets/SpritePackView.h"

namespace Quenvale::Clans {

// Such a page finds by these types where its rows go, and in a row the sign of a perk that can be raised.
class PerkSpawnController final : public Engine::Component {};
class PerkMarkController final : public Engine::Component {};

// The frame of a page with a clan's perks. What its buttons do, and how many perks there are, is up to the
// game: it derives its own page from this one.
class PerksController : public Engine::Component {
 public:
  static constexpr const char* PerksCountPlural = "CLANS_PERKS_RESET_PLURAL";  // what a reset takes back

  Engine::Event<std::int64_t> OnPointsCountUpdated;
  Engine::Event<std::int64_t> OnSphereCountUpdated;
  Engine::Event<std::int64_t> OnMaxSphereCountUpdated;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, screenController, currentPerksRoot, resetButton, sphereIcons, pointIcons, pointTexts,
                  faqButton, faqTextRolldown, notificator);
  }

 protected:
  // The perks come with the first numbers.
  void OnStart() override { currentPerksRoot->SetActive(false); }

  Engine::Ref<PerksScreenController> screenController;
  Engine::Ref<Engine::SceneObject> currentPerksRoot;
  Engine::Ref<Engine::Button> resetButton;
  std::vector<Engine::Ref<GameCore::Views::SpritePackView>> sphereIcons;
  std::vector<Engine::Ref<GameCore::Views::SpritePackView>> pointIcons;
  std::vector<Engine::Ref<Engine::Text>> pointTexts;
  Engine::OptionalRef<Engine::Button> faqButton;
  Engine::OptionalRef<SimpleContentRolldown> faqTextRolldown;
  Engine::OptionalRef<Engine::SceneObject> notificator;  // there are points to spend
  // -1 as long as nothing is known.
  std::int64_t pointsCount = -1;
  std::int64_t sphereCount = -1;
  std::int64_t maxSphereCount = -1;
};

}  // namespace Quenvale::Clans
