#include <gtest/gtest.h>

#include "data/FileWorker.h"
#include "data/Files.h"
#include "game/model/bootstrap/StartedGame.h"
#include "monetisation/ads/AdsFeature.h"
#include "support/JoinedAssets.h"
#include "support/ScratchFolder.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameCore::Features::Ads::AdsFeature;

// The game is killed, so it can't save on exit.
TEST(AdsFeatureTest, WhatAnAdHasPaidForOutlivesTheGame) {
  const ScratchFolder folder;
  {
    StartedGame run(folder.path);
    run.Pass(10);
    auto& game = run.Get();
    game.AdsManager().ShowAds(Ads::AdsRequester::MegaBoost,
                              [&] { game.MegaBoostManager().SetMegaBoostActive(); }, {}, {});
    run.Pass(5.3);
    EXPECT_LE(GameCore::QVGC::Features()->GetFeature<AdsFeature>().TimeSinceLastRewardedAdsShow(), 1);
    Engine::The<Engine::FileWorker>().Finish();
    const auto journal = Engine::ReadFile(folder.path / "analytics.jsonl");
    EXPECT_NE(journal.find(R"("ads_rew_view")"), std::string::npos);
  }
  StartedGame run(folder.path, 20);
  run.Pass(10);
  EXPECT_TRUE(run.Get().MegaBoostManager().IsActivated());
  auto& ads = GameCore::QVGC::Features()->GetFeature<AdsFeature>();
  EXPECT_EQ(ads.GenerateSaveData().Text(), R"({"ads_mngr":{"vw_cntr":1,"rcvd_crdts":0.0}})");
}

TEST(AdsFeatureTest, ALongAbsenceLoadsAnAdAnew) {
  const ScratchFolder changed;
  std::filesystem::create_directory(changed.path / "parameters");
  Engine::WriteFile(changed.path / "parameters/ads_defaults.json",
                    R"({ "reload_ads_on_resume": true, "after_resume_ads_reload_timer": 100 })");
  const JoinedAssets assets(GAME_ASSETS, changed.path);
  const ScratchFolder folder;
  StartedGame run(folder.path, 0, nullptr, assets.Path());
  run.Pass(10);

  std::string story;
  auto& ads = GameCore::QVGC::Features()->GetFeature<AdsFeature>();
  ads.OnAfterResumeAdsReloadStart.Add(run.Get(), [&] { story += "start "; });
  ads.OnAfterResumeAdsReloadEnd.Add(run.Get(), [&] { story += "end "; });
  for (const float seconds : {90.0f, 110.0f}) {
    EXPECT_EQ(story, "");
    Engine::The<Engine::FrameLoop>().PauseFor(seconds);
    run.Pass(1);
  }
  EXPECT_EQ(story, "start end ");
}

}  // namespace
}  // namespace Quenvale::Emberfield::Model
