#include "game/battle/components/Towers.h"
#include "game/battle/views/TowerController.h"
#include "game/battle/views/ViewsTest.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class TowerControllerTest : public ViewsTest {
 protected:
  std::vector<std::int32_t> Heroes() {
    std::vector<std::int32_t> slots;
    world.Filter<CreateUnit>().Each(
        [&](Engine::Entity, CreateUnit& hero) { slots.push_back(hero.Unit->SlotId); });
    return slots;
  }
  std::string_view Shown() const { return view.Skeleton().Playing(0); }

  TowerController& view = Make<TowerController>("battle/Tower");
  Model::TowerManager& tower = managers.tower;
};

TEST_F(TowerControllerTest, HasAPlaceForEverybody) {
  for (std::int32_t slot = 0; slot < 9; ++slot) EXPECT_TRUE(view.GetSlotBone(slot, SlotType::Unit)) << slot;
  for (std::int32_t slot = 0; slot < 4; ++slot) EXPECT_TRUE(view.GetSlotBone(slot, SlotType::Module)) << slot;
  EXPECT_FALSE(view.GetSlotBone(4, SlotType::Module));
}

TEST_F(TowerControllerTest, GrowsFloorByFloorAndLosesNobodyWhoWaits) {
  tower.UpgradeUnit(1, 1);
  Pass(0.3);
  tower.UpgradeUnit(7, 1);
  tower.UpgradeModule(2, 1);
  EXPECT_EQ(Shown(), "1-to-2");
  Pass(0.9);
  EXPECT_EQ(Shown(), "2-to-3");
  EXPECT_EQ(Heroes(), std::vector{1});
  Pass(1);
  EXPECT_EQ(Shown(), "3-to-4");
  Pass(1);
  EXPECT_EQ(Shown(), "4-idle");
  EXPECT_EQ(Heroes(), (std::vector{1, 7}));
  EXPECT_EQ(Count<CreateModule>(), 1u);
}

TEST_F(TowerControllerTest, AnAnimationThatIsEndedEarlyCallsBackOnceAndDelayedCallsGoOnBesideIt) {
  int ends = 0;
  int calls = 0;
  view.SetAnimation("1-to-2", false, [&] { ++ends; });
  view.StartDelayCall([&] { ++calls; }, 0.5f);
  view.EndAnimation();
  EXPECT_EQ(ends, 1);
  Pass(2);
  EXPECT_EQ(ends, 1);
  EXPECT_EQ(calls, 1);
  view.StartDelayCall([&] { ++calls; }, 0.5f);
  view.StopDelayCall();
  Pass(1);
  EXPECT_EQ(calls, 1);
}

TEST_F(TowerControllerTest, APrestigeEndsWhatWasBeingBuiltAndNotWhatIsBoughtAfterIt) {
  tower.UpgradeUnit(7, 1);
  Pass(0.2);
  tower.StartPrestigeAnimation();
  EXPECT_EQ(Shown(), "4-prestige");
  Pass(2);
  tower.ResetState();
  tower.UpgradeUnit(2, 1);
  EXPECT_EQ(Shown(), "4-prestige");
  tower.EndPrestigeAnimation();
  EXPECT_EQ(Shown(), "1-idle-post-prestige");
  Pass(1.1);
  EXPECT_EQ(Shown(), "1-to-2");
  Pass(1.1);
  EXPECT_EQ(Shown(), "2-idle");
  EXPECT_EQ(Heroes(), std::vector{2});
}

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
