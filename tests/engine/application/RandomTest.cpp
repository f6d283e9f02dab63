#include <gtest/gtest.h>

#include <set>

#include "application/Application.h"
#include "application/Guid.h"
#include "application/Random.h"

namespace {

using Engine::Random;
using Engine::The;

TEST(Random, RepeatsItselfBySeedAndByState) {
  std::string guid;
  float decimal = 0;
  {
    Engine::Application application({.seed = 7});
    guid = Engine::NewGuid();
    decimal = The<Random>().Decimal();
  }
  Engine::Application application({.seed = 7});
  EXPECT_EQ(Engine::NewGuid(), guid);
  const Random::State state = The<Random>().GetState();
  EXPECT_EQ(The<Random>().Decimal(), decimal);
  The<Random>().SetState(state);
  EXPECT_EQ(The<Random>().Decimal(), decimal);
  EXPECT_NE(Random(8).Bits(), Random(7).Bits());
}

TEST(Random, KeepsToItsRanges) {
  Random random(1);
  std::set<int> seen;
  float lowest = 9, highest = 0;
  for (int i = 0; i < 20'000; ++i) {
    seen.insert(random.Whole(-2, 3));
    const float decimal = random.Decimal(2, 5);
    lowest = std::min(lowest, decimal);
    highest = std::max(highest, decimal);
  }
  EXPECT_EQ(seen, (std::set{-2, -1, 0, 1, 2}));
  EXPECT_GE(lowest, 2);
  EXPECT_LT(lowest, 2.01f);
  EXPECT_LE(highest, 5);
  EXPECT_GT(highest, 4.99f);
  EXPECT_EQ(random.Whole(3, 3), 3);
  EXPECT_EQ(random.Whole(3, -5), 3);
  EXPECT_LT(random.Whole(INT32_MIN, INT32_MAX), INT32_MAX);
}

TEST(Random, GivesWhatATestQueued) {
  Random random(1);
  random.Queue(1);
  random.Queue(4);
  EXPECT_EQ(random.Decimal(), 1);
  EXPECT_EQ(random.Whole(0, 10), 4);
  EXPECT_LT(random.Whole(0, 2), 2);
}

TEST(Guid, IsToldFromOtherTexts) {
  Engine::Application application;
  EXPECT_TRUE(Engine::IsGuid(Engine::NewGuid()));
  EXPECT_TRUE(Engine::IsGuid(Engine::NewGuidDigits()));
  EXPECT_NE(Engine::NewGuid(), Engine::NewGuid());
  EXPECT_TRUE(Engine::IsGuid("3F2B8C1E-5A47-4D09-9B6E-0C1D2E3F4A5B"));
  for (const char* text : {"", "3f2b8c1e-5a47-4d09-9b6e-0c1d2e3f4a5", "3f2b8c1e-5a47-4d09-9b6e00c1d2e3f4a5b",
                           "3f2b8c1e5a474d099b6e0c1d2e3f4a5g"}) {
    EXPECT_FALSE(Engine::IsGuid(text)) << text;
  }
}

}  // namespace
