#include <gtest/gtest.h>

#include "application/Random.h"
#include "engine/widgets/WidgetTest.h"
#include "libs/collections/ComponentPools.h"
#include "libs/collections/ItemPool.h"
#include "libs/collections/RandomUtils.h"
#include "scene/ComponentType.h"

namespace {

using namespace Quenvale::GameCore;

struct Coin final : IPoolItem {
  void ApplyPrototype(const IPoolItem& prototype) override {
    value = dynamic_cast<const Coin&>(prototype).value;
  }
  void Disable() override { value = 0; }
  int value = 0;
};

TEST(ItemPoolTest, GivesWhatCameBackLast) {
  auto prototype = std::make_unique<Coin>();
  prototype->value = 5;
  ItemPool<Coin> pool(std::move(prototype), 1);
  auto first = pool.TakeItem();
  auto second = pool.TakeItem();
  EXPECT_EQ(first->value + second->value, 10);
  const Coin* last = second.get();
  pool.PutItem(std::move(first));
  pool.PutItem(std::move(second));
  pool.PutItem(nullptr);
  EXPECT_EQ(pool.TakeItem().get(), last);
}

class Tile final : public Engine::Component, public IPoolActivityItem {
 public:
  void Activate() override { ++uses; }
  void Deactivate() override { --uses; }
  int uses = 0;
};
const Engine::ComponentType<Tile> tileType;

class ComponentPoolTest : public WidgetTest {};

TEST_F(ComponentPoolTest, ViewsWaitSwitchedOffAndOutliveTheirRoot) {
  Engine::Ref<Tile> tile;
  {
    ComponentActivityPool<Tile> pool(Engine::Template("Tile"), 2);
    Engine::SceneObject* root = scenes.FindPath("~Tile_pool");
    ASSERT_TRUE(root);
    EXPECT_EQ(root->ChildCount(), 2u);
    tile = pool.TakeItem(canvas);
    EXPECT_TRUE(tile->Object().IsActive());
    EXPECT_EQ(tile->Object().Parent(), &canvas);
    EXPECT_EQ(tile->uses, 1);
    pool.PutItem(tile);
    EXPECT_FALSE(tile->Object().IsActive());
    EXPECT_EQ(tile->uses, 0);
    EXPECT_EQ(pool.TakeItem(canvas), tile);
    pool.PutItem(pool.TakeItem());
  }
  EXPECT_TRUE(tile);
  Frame();
  EXPECT_EQ(scenes.FindPath("~Tile_pool")->ChildCount(), 0u);
}

TEST(RandomUtilsTest, DrawsByWeight) {
  const Engine::Application application;
  const std::vector<float> weights = {0, 1, 0, 3};
  // The very end of the range belongs to the first item with a weight.
  const std::pair<float, int> cases[] = {{0, 1}, {0.99f, 1}, {1, 3}, {3.99f, 3}, {4, 1}};
  for (const auto& [drawn, index] : cases) {
    Engine::The<Engine::Random>().Queue(drawn);
    EXPECT_EQ(RandomUtils::GetRandomIndexFromProbabilityArray(weights), index) << drawn;
  }
  EXPECT_EQ(RandomUtils::GetRandomIndexFromProbabilityArray(std::vector<float>{0, 0}), 0);
  EXPECT_EQ(RandomUtils::GetRandomIndexFromProbabilityArray({}), -1);
  EXPECT_EQ(RandomUtils::GetRandomKeyFromProbabilityMap({{3, 0.0f}, {8, 2.0f}}), 8);
  EXPECT_EQ(RandomUtils::GetRandomKeyFromProbabilityMap({}), -1);
  EXPECT_EQ(*RandomUtils::GetRandomItem(weights, [](float weight) { return weight == 3 ? 1.0f : 0.0f; }), 3);
}

TEST(RandomUtilsTest, WhatHasNoProbabilityNeverHappens) {
  const Engine::Application application;
  for (const auto& [probability, drawn, happens] :
       {std::tuple{0.0f, 0.0f, false}, {0.5f, 0.5f, true}, {0.5f, 0.6f, false}, {1.0f, 1.0f, true}}) {
    Engine::The<Engine::Random>().Queue(drawn);
    EXPECT_EQ(RandomUtils::GetBoolFromProbability(probability), happens) << probability << " " << drawn;
    Engine::The<Engine::Random>() = Engine::Random();
  }
}

}  // namespace
