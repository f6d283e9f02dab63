#pragma once

#include <cstddef>
#include <vector>

#include "core/drops/DropItemReceiver.h"
#include "game/screens/chests/ChestItem.h"
#include "game/screens/shell/UICanvas.h"
#include "game/screens/tower/CurrenciesContainer.h"
#include "scene/Template.h"
#include "skeletons/SkeletonPlayer.h"

namespace Quenvale::Emberfield::Model {
struct StoreItemViewData;
}

namespace Quenvale::Emberfield::UI {

// Shows the rewards of a chest, card after card. The player already has them when the panel opens.
class OpenChestPanel final : public UICanvas {
 public:
  Engine::Task<> Init() override;
  void ShowNext();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void CloseByPlayer() override {}  // the player has to see every reward first
  void UpdateView() override;

 private:
  void ResetView();
  void PlayOpening(bool isFirst, bool isLast);
  void CardAnimation(const Model::RewardData& reward, Engine::SceneObject& endPoint, float delay);
  void DropAnimation(const ChestItem& card, Model::CurrencyType currency);

  Engine::Ref<InputHandler> nextButton;
  Engine::Ref<InputHandler> endButton;
  Engine::Ref<GameCore::DropItems::DropItemReceiver> receiver;
  Engine::Ref<Tower::CurrenciesContainer> purse;  // how much the player has of the card's currency
  Engine::Ref<Engine::SceneObject> coins;         // parent of the flying coins, above the cards
  Engine::Ref<Engine::SceneObject> hint;
  Engine::Template chestItemTemplate;
  Engine::Ref<Engine::SceneObject> spawnPoint;
  std::vector<Engine::Ref<Engine::SceneObject>> endPoints;  // one for each reward
  Engine::Ref<Engine::SkeletonPlayer> skeleton;
  Engine::Ref<Engine::Text> title;

  const Model::StoreItemViewData* viewData = nullptr;
  const Model::ChestData* chestData = nullptr;
  std::size_t rewardIndex = 0;  // of the next reward
  std::vector<Engine::Ref<ChestItem>> items;
};

}  // namespace Quenvale::Emberfield::UI
