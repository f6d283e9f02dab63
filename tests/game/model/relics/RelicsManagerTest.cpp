#include <gtest/gtest.h>

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/TestManagers.h"
#include "game/model/relics/RelicsManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

TEST(RelicsManagerTest, EachRelicMakesTheNextOneDearerAndCountsOnceInTheBattle) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  Engine::World world;
  managers.battle.SetWorld(&world);
  RelicsManager& relics = managers.relics;
  EXPECT_EQ(relics.NotPurchasedRelics().size(), 24u);

  const struct {
    std::int32_t id;
    std::int32_t created;
    double price;  // of the next new relic
  } cases[] = {{5, 1, 15}, {24, 2, 30}, {5, 2, 30}, {1, 3, 45}};
  EXPECT_EQ(relics.GetPurchasePrice(), 10);
  for (const auto& one : cases) {
    relics.UpgradeRelic(one.id);
    EXPECT_EQ(relics.RelicsCount(), one.created);
    EXPECT_EQ(relics.GetPurchasePrice(), one.price);
  }
  EXPECT_EQ(managers.statistics.GetAhievementData(AchievementType::RelicsCreated), 3);
  EXPECT_THROW(relics.UpgradeRelic(25), std::runtime_error);

  using Emberfield::ECS::RelicModificator;
  using Emberfield::ECS::UpdateModificator;
  ASSERT_EQ(world.Filter<RelicModificator>().Count(), 3u);
  const auto& request = world.Get<UpdateModificator>(world.Filter<RelicModificator>().FindFirst());
  EXPECT_EQ(request.Id, 5);
  EXPECT_EQ(request.Types, (std::vector{ModificatorType::TotalDamage, ModificatorType::HpBossDecrease}));
  EXPECT_EQ(request.Values, (std::vector{0.2f, 0.02f}));

  const std::pair<std::int32_t, double> upgrades[] = {{0, 0}, {1, 7}, {2, 0}};
  for (const auto& [level, price] : upgrades) {
    EXPECT_EQ(relics.GetUpgradePrice(relics.Config().Get(5), level), price) << level;
  }
  relics.ResetState();
  RelicsManager restored(mediator);
  Restore(relics.YieldSave(), restored);
  EXPECT_EQ(restored.Get(5)->Level, 2);
  EXPECT_EQ(restored.RelicsCount(), 3);

  // An update of the game has replaced relic 24 by relic 25.
  managers.relicsConfig.relics.back().id = 25;
  RelicsManager updated(mediator);
  Restore(relics.YieldSave(), updated);
  EXPECT_EQ(updated.RelicsCount(), 2);
  EXPECT_EQ(updated.Get(24), nullptr);
  EXPECT_EQ(updated.Get(25)->Level, 0);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
