#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "application/Application.h"
#include "core/results/Logger.h"
#include "persistence/watchdogs/AutoClickerDetectorFeature.h"

namespace {

using namespace Quenvale::GameCore;
using Taps = std::vector<Engine::Vector2>;

TEST(AutoClickerDetector, ReportsWhoTapsTheSameWayOverAndOver) {
  struct Case {
    std::string name;
    Taps taps;  // in turn
    int reports;
  };
  const std::vector<Case> cases{
      {"a round over three places", {{0, 0}, {100, 0}, {0, 100}}, 2},
      {"the same with a trembling hand", {{0, 0}, {100, 3}, {2, 100}, {3, 1}, {98, 0}, {0, 98}}, 2},
      {"one place", {{0, 0}, {4, 4}}, 0},
      {"a place ends half its size from the centre", {{0, 0}, {5, 0}}, 2},
      {"a place follows its taps", {{0, 0}, {4, 0}, {6, 0}, {8.5, 0}, {4, 0}, {2, 0}}, 0},
  };
  for (const auto& [name, taps, expected] : cases) {
    SCOPED_TRACE(name);
    Engine::Application application({.headless = true});
    int reports = 0;
    Engine::The<CrashReporter>().Report = [&](std::string_view) { ++reports; };
    const Features::AutoClickerDetector::AutoClickerDetectorConfig config;
    Features::AutoClickerDetector::AutoClickerDetectorFeature detector(config);
    for (int i = 0; i < 6 * config.numberOfCheckedClicks; ++i) detector.AddTap(taps[i % taps.size()]);
    EXPECT_EQ(reports, expected);
  }
}

}  // namespace
