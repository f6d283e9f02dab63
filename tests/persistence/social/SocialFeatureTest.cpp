#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "data/Preferences.h"
#include "persistence/social/SocialFeature.h"

namespace {

using namespace Quenvale::GameCore;

struct Platform final : Features::Social::ISocialPlatform {
  bool isAuthenticated = false;
  bool succeeds = false;
  std::string state;

  bool IsAuthenticated() const override { return isAuthenticated; }
  void Authenticate(Block<bool, const std::string&> onEnd) override { onEnd(succeeds, state); }
};

std::string SignIn(Platform* platform) {
  const Features::Social::SocialConfig config;
  Features::Social::SocialFeature feature(config, platform);
  std::string outcome;
  feature.Authenticate([&] { outcome += "signed in"; },
                       [&](std::int64_t, const std::string& message) { outcome += message; });
  return outcome;
}

TEST(SocialFeature, SignsInAndRemembersWhatThePlatformSaid) {
  Engine::Application application({.headless = true});
  const auto lastState = [] {
    return Engine::The<Engine::Preferences>().GetText("last_state_authenticated_play_service", "none");
  };
  EXPECT_EQ(SignIn(nullptr), "No active social platform");
  Platform platform;
  platform.isAuthenticated = true;
  EXPECT_EQ(SignIn(&platform), "signed in");
  EXPECT_EQ(lastState(), "none");
  platform.isAuthenticated = false;
  platform.state = "cancelled";
  EXPECT_EQ(SignIn(&platform), "Authenticate Failed With Message: cancelled");
  EXPECT_EQ(lastState(), "cancelled");
  platform.succeeds = true;
  EXPECT_EQ(SignIn(&platform), "signed in");
}

}  // namespace
