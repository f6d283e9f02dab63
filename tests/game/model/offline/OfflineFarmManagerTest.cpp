#include <gtest/gtest.h>

#include "entities/World.h"
#include "game/battle/components/Modificators.h"
#include "game/model/TestManagers.h"
#include "game/model/offline/OfflineFarmManager.h"

namespace Quenvale::Emberfield::Model {
namespace {

using Emberfield::ECS::OfflineGoldModificator;

TEST(OfflineFarmManagerTest, PaysTheBossesOfThisRunForAnAbsenceThatIsLongEnough) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  OfflineFarmManager& farm = managers.offlineFarm;
  int ticked = 0;
  farm.OfflineTicked.Add(farm, [&] { ++ticked; });

  const struct {
    std::int32_t stage;
    float time;
    double gold;
    std::int64_t offlineTime;
  } cases[] = {
      {3, 59.9f, 0, 0}, {1, 3600, 0, 3600}, {3, 60, 40, 60}, {3, 86400, 40, 86400}, {4, 60, 190, 60}};
  for (const auto& one : cases) {
    managers.battle.Stage().Number = one.stage;
    const double before = managers.currencies.GetCurrencyAmount(CurrencyType::Gold);
    ticked = 0;
    farm.OfflineTick(one.time);
    EXPECT_EQ(managers.currencies.GetCurrencyAmount(CurrencyType::Gold) - before, one.gold) << one.time;
    EXPECT_EQ(farm.OfflineTime(), one.offlineTime);
    EXPECT_EQ(ticked, one.gold > 0) << one.time;
  }
  EXPECT_EQ(farm.FarmedGold(), 190);
}

TEST(OfflineFarmManagerTest, EachSourceOfMoreGoldCountsOnce) {
  Engine::Application application{{.headless = true}};
  TestGameMediator mediator;
  TestManagers managers(mediator);
  managers.StartAll();
  EXPECT_EQ(managers.offlineFarm.GetTotalModificator(), 1);

  Engine::Json saved;
  for (int launch = 0; launch < 3; ++launch) {
    Engine::World world;
    managers.battle.SetWorld(&world);
    const Engine::Entity hero = world.Create(OfflineGoldModificator{1.2f});
    world.Create(OfflineGoldModificator{2});
    world.Get<OfflineGoldModificator>(hero).Value = 1.5f;
    EXPECT_EQ(managers.offlineFarm.GetTotalModificator(), 3);
    saved = managers.offlineFarm.YieldSave();
    managers.battle.SetWorld(nullptr);

    // An absence is paid before the next battle begins, with the saved bonuses.
    OfflineFarmManager restored(mediator);
    Restore(saved, restored);
    EXPECT_EQ(restored.GetTotalModificator(), 3);
  }
  managers.offlineFarm.ResetState();
  EXPECT_EQ(managers.offlineFarm.GetTotalModificator(), 1);
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
