#include <gtest/gtest.h>

#include "application/Application.h"
#include "clans/ui/perks/PerksScreenController.h"
#include "core/host/QVGCInstance.h"
#include "frame/FrameLoop.h"
#include "scene/Scenes.h"
#include "support/FakeGameAdapter.h"
#include "support/JoinedAssets.h"

namespace {

using namespace Quenvale;
using Engine::The;

struct Words final : Clans::IClanPerkDescriptionProvider, Clans::IClanPerkLevelDataProvider {
  std::string Description() const override { return "Luck"; }
  double GetLevelUpPrice(std::int32_t) const override { return 1; }
  std::string GetLevelBonus(std::int32_t) const override { return "+1"; }
  std::int64_t GetTotalPointsToLevel(std::int32_t level) const override { return level; }
};

TEST(PerkDetails, StayIfTheyAreOpenedWhileTheyClose) {
  const JoinedAssets assets(GAME_ASSETS, TEST_ASSETS);
  const Engine::Application application{{.headless = true, .assetFolder = assets.Path()}};
  The<GameCore::QVGCInstance>().features =
      std::make_unique<GameCore::FeatureStorage>(std::vector<std::unique_ptr<GameCore::Feature>>());
  FakeGameAdapter game;
  const GameCore::PredefinedIconsContainer icons;
  auto& details = Engine::Template("perks/Details")
                      .Create(The<Engine::Scenes>().Active().Root())
                      .Get<Clans::PerksScreenController>();
  const auto words = std::make_shared<Words>();
  const Clans::PerkData perk{.Id = 1, .LevelDataProvider = words, .DescriptionProvider = words};
  const auto pass = [](double seconds) {
    for (; seconds > 0.001; seconds -= 0.05) The<Engine::FrameLoop>().Frame(0.05);
  };
  details.Inject(icons, game);
  details.Show(perk, {1, 2});
  pass(1);
  details.Hide();
  pass(0.1);
  details.Show(perk, {1, 3});
  pass(1);
  EXPECT_TRUE(details.Object().IsActive());
  details.Hide();
  pass(1);
  EXPECT_FALSE(details.Object().IsActive());
}

}  // namespace
