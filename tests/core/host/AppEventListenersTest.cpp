#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "core/host/AppEventListeners.h"

namespace {

using namespace Quenvale::GameCore;

struct Listener final : IAppPauseListener, IAppQuitListener {
  Listener(std::string& heard, std::int32_t priority) : heard(heard), priority(priority) {}
  std::int32_t Priority() const override { return priority; }
  void OnAppPaused() override {
    heard += std::to_string(priority) + " ";
    if (then) then();
  }
  void OnAppQuit() override { heard += "quit "; }

  std::string& heard;
  std::int32_t priority;
  std::function<void()> then;
};

TEST(AppEventListeners, HearInTheOrderOfTheirPrioritiesWhateverTheOthersDo) {
  Engine::Application application{Engine::Options{.headless = true}};
  std::string heard;
  Listener ads(heard, 3), clock(heard, -10), save(heard, -9), game(heard, 0), late(heard, 1);
  AppEventListeners events;
  for (Listener* listener : {&ads, &clock, &game, &save}) EXPECT_TRUE(events.AddAppPauseListener(*listener));
  EXPECT_FALSE(events.AddAppPauseListener(game));
  events.AddAppQuitListener(ads);

  clock.then = [] { throw std::runtime_error("no time"); };
  save.then = [&] {
    events.RemoveAppPauseListener(game);
    events.AddAppPauseListener(late);
  };
  events.TellPaused();
  EXPECT_EQ(std::exchange(heard, {}), "-10 -9 3 ");
  events.TellPaused();
  EXPECT_EQ(heard, "-10 -9 1 3 ");
}

}  // namespace
