#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "monetisation/ads/networks/UnconnectedAdsModules.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

TEST(UnconnectedAdsModulesTest, AnAdThatCoveredTheGameIsToldOnceWhenItIsBack) {
  using State = GoogleAdsNetModule::State;
  const Engine::Application application{{.headless = true}};
  GoogleAdsNetModule module(Engine::Json::Object());
  const struct {
    State ended;
    std::string told;
  } cases[] = {{State::None, ""}, {State::Showed, "success "}, {State::Skip, "skip "}, {State::Fail, "-1 "}};
  for (const auto& [ended, told] : cases) {
    std::string story;
    // Each callback shows another ad at once, which the player skips.
    const auto showNext = [&] {
      module.currentState = State::Skip;
      module.onSkip = [&] { story += "next "; };
    };
    module.currentState = ended;
    module.onSuccess = [&, showNext] { story += "success ", showNext(); };
    module.onSkip = [&, showNext] { story += "skip ", showNext(); };
    module.onFail = [&, showNext](std::int64_t code, auto&) {
      story += std::to_string(code) + " ", showNext();
    };
    for (int resume = 0; resume < 3; ++resume) module.OnAppResumed();
    EXPECT_EQ(story, told.empty() ? "" : told + "next ");
  }
}

TEST(UnconnectedAdsModulesTest, TheOfferWallPaysThroughItsNetwork) {
  const Engine::Application application{{.headless = true}};
  IronSrcAdsNetModule module(Engine::Json::Object());
  double credits = 0;
  module.OfferWallCreditsReceived.Add(module.offerWallProcessor, [&](double amount) { credits += amount; });
  module.offerWallProcessor.OfferWallCreditsReceived.Raise(12.5);
  EXPECT_EQ(credits, 12.5);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
