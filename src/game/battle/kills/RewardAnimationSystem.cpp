/*
 * Turns each WaveReward into currency and then into drops that fly across the screen. Init looks
 * up the camera; Run pays the rewards, gold multiplied by GoldFactor, and hands them to Show,
 * which needs that camera to turn a place in the world into one on the screen. Payment doesn't
 * depend on Show, so a reward counts even when nothing can be drawn.
 */
#include "application/Application.h"
#include "core/drops/DropItemSystemFeature.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "entities/World.h"
#include "game/battle/components/FlyingBonuses.h"
#include "game/battle/components/Rewards.h"
#include "game/battle/components/Waves.h"
#include "game/battle/kills/GoldFactor.h"
#include "game/battle/views/WorldCameraController.h"
#include "game/battle/world/SystemBuilder.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/drops/GameDropItemData.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {
namespace {

using GameCore::DropItems::DropItemSystemFeature;

// Pays what was won, and lets it fly to its counter. While no wave runs, rewards wait.
class RewardAnimationSystem final : public Engine::System {
 public:
  explicit RewardAnimationSystem(const BattleContext& context)
      : game(context.gameMediator), currencyManager(game.CurrencyManager()) {}

  void Init(Engine::World&) override {
    worldCamera = Engine::The<Engine::Scenes>().FindFirst<WorldCameraController>();
    const auto* features = GameCore::QVGC::Features();
    auto* drops = features ? features->FindFeature<DropItemSystemFeature>() : nullptr;
    if (drops) drops->UpdateSystems();  // the scene may have brought a new drop system
  }

  void Run(Engine::World& world) override {
    if (world.Filter<Wave>().IsEmpty()) return;
    world.Filter<WaveReward>().Each([&](Engine::Entity entity, WaveReward& waiting) {
      // Copied, because `waiting` refers to the component that the next line removes, and its
      // values are needed until the end.
      const WaveReward reward = waiting;
      // Only the component goes, not the entity, which may also be a flying bonus, as the check
      // before saving shows.
      world.Remove<WaveReward>(entity);
      GameCore::Logger::Log("RewardAnimationSystem", Engine::NameOf(reward.Type));
      const bool isGold = reward.Type == Model::CurrencyType::Gold;
      // With a modificator of 2 and a booster of 1.5 in the world, 100 gold pays 300, while 100 of
      // another currency stays 100.
      currencyManager.AddCurrency(reward.Type, isGold ? reward.Amount * GoldFactor(world) : reward.Amount);
      if (world.Has<FlyingBonus>(entity)) game.Save(false);
      Show(reward);
    });
  }

 private:
  void Show(const WaveReward& reward) {
    const auto drops = DropItemSystemFeature::ActiveSystem();
    if (!drops || !worldCamera) return;
    const Engine::Vector2 start = worldCamera->Camera().ToScreen(reward.Position.Flat());
    // The drop's type has the same number as its currency.
    const auto type = static_cast<Model::GameDropItemType>(reward.Type);
    drops->DropItem(Model::GameDropItemData(type, start, reward.MinCoinCount, reward.MaxCoinCount));
  }

  Model::IGameMediator& game;
  Model::CurrencyManager& currencyManager;
  Engine::Ref<WorldCameraController> worldCamera;
};

const SystemBuilder rewardAnimationSystemBuilder = SystemBuilder::For<RewardAnimationSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
