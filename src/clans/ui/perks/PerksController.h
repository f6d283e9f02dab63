#pragma once

#include <cstdint>
#include <vector>

#include "clans/ui/perks/PerksScreenController.h"
#include "clans/ui/widgets/SimpleContentRolldown.h"
#include "events/Event.h"
#include "ui/widgets/SpritePackView.h"

namespace Quenvale::Clans {

// Markers for templates: the parent of the rows, and in a row the object that is shown if the perk can be
// raised.
class PerkSpawnController final : public Engine::Component {};
class PerkMarkController final : public Engine::Component {};

// The frame of a page with a clan's perks. What its buttons do, and how many perks there are, is up to the
// game: it derives its own page from this one.
class PerksController : public Engine::Component {
 public:
  static constexpr const char* PerksCountPlural = "CLANS_PERKS_RESET_PLURAL";  // "3 perks return to level 0"

  Engine::Event<std::int64_t> OnPointsCountUpdated;
  Engine::Event<std::int64_t> OnSphereCountUpdated;
  Engine::Event<std::int64_t> OnMaxSphereCountUpdated;

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, screenController, currentPerksRoot, resetButton, sphereIcons, pointIcons, pointTexts,
                  faqButton, faqTextRolldown, notificator);
  }

 protected:
  // Derived pages show the perks once their levels are known.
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
