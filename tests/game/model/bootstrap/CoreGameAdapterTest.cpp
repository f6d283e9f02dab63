#include <gtest/gtest.h>

#include "data/FileWorker.h"
#include "data/Files.h"
#include "game/model/bootstrap/CoreGameAdapter.h"
#include "game/model/bootstrap/StartedGame.h"
#include "persistence/analytics/outside/EventJournal.h"
#include "script/ScreenReport.h"
#include "support/ScratchFolder.h"
#include "widgets/Button.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameCore::PlaceOfSpendResources;

TEST(CoreGameAdapterTest, LetsTheFrameworkSpendCrystalsAndReportsIt) {
  const ScratchFolder folder;
  StartedGame run(folder.path);
  run.Pass(5);
  CoreGameAdapter adapter(run.Get());
  std::string answers;
  const auto ask = [&](double amount) {
    adapter.PrepareForSpendHardCurrency(
        amount, [&] { answers += "yes "; },
        [&](std::int64_t code, const std::string&) { answers += std::to_string(code) + " "; });
  };
  int changes = 0;
  adapter.OnChangeCurrency.Add(adapter, [&] { ++changes; });
  adapter.AddHardCurrency(1500);
  adapter.AddSoftCurrency(10);
  EXPECT_EQ(changes, 1) << "gold is no hard currency";
  EXPECT_EQ(adapter.CurrencyAmount(), "1.50K");
  ask(1500);
  ask(1501);
  EXPECT_EQ(answers, "yes -1 ");

  auto& files = Engine::The<Engine::FileWorker>();
  const auto& journal = Engine::The<GameCore::Features::Analytics::EventJournal>().path;
  files.Finish();
  Engine::DeleteFile(journal);
  adapter.SpendHardCurrency(2000, PlaceOfSpendResources::CreateClan);
  adapter.SpendHardCurrency(500, PlaceOfSpendResources::LuckyWheel);
  run.Get().AnalyticsManager().ReportAchievement(6);
  run.Pass(1);
  files.Finish();
  EXPECT_EQ(adapter.CurrencyAmount(), "1.00K");

  const std::string text = Engine::ReadFile(journal);
  const std::string version = R"("config_version":")" + adapter.ConfigVersion() + "\"";
  for (const std::string parameter :
       {R"("spin_roulette_for_ads":500.0)", R"("core_luckywheel":500.0)", R"("achievement":6)"}) {
    EXPECT_NE(text.find("{" + version + "," + parameter + "}"), std::string::npos) << parameter << "\n"
                                                                                   << text;
  }
  EXPECT_EQ(text.find("core_createclan"), std::string::npos) << "there was not enough";
}

TEST(CoreGameAdapterTest, ASkippedAdPaysNothingAndSubscribersWatchNone) {
  const ScratchFolder folder;
  StartedGame run(folder.path);
  run.Pass(5);
  CoreGameAdapter adapter(run.Get());
  std::string story;
  const auto ask = [&] {
    adapter.ShowAds([&] { story += "paid "; },
                    [&](std::int64_t code, const std::string&) { story += std::to_string(code) + " "; });
  };
  ask();
  run.Pass(3);
  const auto skip = Engine::FindShown("Buttons/Skip");
  ASSERT_FALSE(skip.empty());
  skip.back()->Get<Engine::Button>().Clicked.Raise();
  run.Pass(1);
  EXPECT_EQ(story, "-1 ");
  run.Get().PlayerManager().SetSubscriptionId("pro");
  ask();
  EXPECT_EQ(story, "-1 paid ");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
