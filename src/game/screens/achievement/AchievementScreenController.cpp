#include "game/screens/achievement/AchievementScreenController.h"

#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Achievement {
namespace {

const Engine::ComponentType<AchievementScreenController> achievementScreenControllerType;

constexpr float kTop = 0.95f;

}  // namespace

void AchievementScreenController::OnStart() {
  purse->InitItems({Model::CurrencyType::Crystals});
  gradient->SetActive(false);
  scrollRect->ValueChanged.Add(*this,
                               [this](Engine::Vector2 position) { gradient->SetActive(position.y < kTop); });

  for (const auto& achievement : TheGame().Configuration().GameConfig().Collections->AchivementConfigData) {
    auto& made = item.Create(*parrent).Get<AchievementItem>();
    made.Init(achievement.Id, receiver);
    made.IndexChanged.Add(*this, [this] { ArrangeItems(); });
    items.emplace_back(made);
  }
  ArrangeItems();
}

// Puts achievements with a waiting reward first, so that the player can take one after the other.
void AchievementScreenController::ArrangeItems() {
  for (const bool waits : {true, false}) {
    for (const auto& each : items) {
      if (each->WaitsForPlayer() == waits) each->Object().SetAsLastSibling();
    }
  }
  space->SetAsLastSibling();
}

void AchievementScreenController::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, scrollRect, gradient, parrent, item, space, purse, receiver);
}

}  // namespace Quenvale::Emberfield::UI::Achievement
