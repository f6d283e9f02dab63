#include <gtest/gtest.h>

#include <algorithm>
#include <memory>
#include <random>
#include <stdexcept>
#include <string>
#include <vector>

#include "entities/World.h"

namespace {

using Engine::Entity;
using Engine::World;

struct Health {
  int value = 0;
};
struct Armour {
  int value = 0;
};
struct Dead {};
struct Owner {
  std::shared_ptr<int> thing;
};

template <class Filter>
std::vector<Entity> ListOf(const Filter& filter) {
  std::vector<Entity> list;
  for (Entity entity : filter) list.push_back(entity);
  return list;
}

// The list that a filter must give, made by asking each entity after every change.
template <class Matches>
class ExpectedList {
 public:
  explicit ExpectedList(Matches matches) : matches(matches) {}

  void Update(const std::vector<Entity>& everyone) {
    std::erase_if(list, [&](Entity entity) { return !matches(entity); });
    for (Entity entity : everyone) {
      if (matches(entity) && std::ranges::find(list, entity) == list.end()) list.push_back(entity);
    }
  }
  std::vector<Entity> list;

 private:
  Matches matches;
};

TEST(World, FiltersListInTheOrderOfMatchingWhateverHappensDuringWalks) {
  World world;
  const auto wounded = world.Filter<Health>();
  const auto fighting = world.Filter<Health, Armour>().Without<Dead>();
  ExpectedList allWounded([&](Entity entity) { return world.Has<Health>(entity); });
  ExpectedList allFighting([&](Entity entity) {
    return world.Has<Armour>(entity) && world.Has<Health>(entity) && !world.Has<Dead>(entity);
  });
  std::vector<Entity> everyone;
  std::mt19937 random(7);

  const auto update = [&] {
    std::erase_if(everyone, [&](Entity each) { return !world.IsAlive(each); });
    allWounded.Update(everyone);
    allFighting.Update(everyone);
  };
  const auto changeSomething = [&] {
    if (everyone.size() < 40) {
      everyone.push_back(world.Create(Health()));
      update();
    }
    const Entity entity = everyone[random() % everyone.size()];
    switch (random() % 7) {
      case 0:
        world.Delete(entity);
        break;
      case 1:
        world.Remove<Health>(entity);
        break;
      case 2:
        world.Remove<Armour>(entity);
        break;
      case 3:
        world.Remove<Dead>(entity);
        break;
      case 4:
        if (world.IsAlive(entity)) world.Add<Health>(entity);
        break;
      case 5:
        if (world.IsAlive(entity)) world.Add<Armour>(entity);
        break;
      case 6:
        if (world.IsAlive(entity)) world.Add<Dead>(entity);
        break;
    }
    update();
  };

  for (int round = 0; round < 2000; ++round) {
    for (int i = random() % 4; i > 0; --i) changeSomething();

    const std::vector<Entity> before = allFighting.list;
    std::vector<Entity> walked;
    for (Entity entity : fighting) {
      walked.push_back(entity);
      if (random() % 4 == 0) changeSomething();
      if (random() % 8 == 0) {
        ASSERT_EQ(ListOf(fighting), before) << "an inner walk sees what the outer one sees";
      }
    }
    ASSERT_EQ(walked, before);
    ASSERT_EQ(ListOf(fighting), allFighting.list);
    ASSERT_EQ(ListOf(wounded), allWounded.list);
    ASSERT_EQ(wounded.Count(), allWounded.list.size());
    ASSERT_EQ(wounded.FindFirst(), allWounded.list.empty() ? Entity() : allWounded.list.front());
  }
}

TEST(World, AnErrorThatLeavesNestedWalksLetsTheirChangesTakeEffect) {
  World world;
  for (int i = 0; i < 3; ++i) world.Create(Health());
  const auto wounded = world.Filter<Health>();
  try {
    for (Entity entity : wounded) {
      world.Delete(entity);
      wounded.Each([&](Entity other, Health&) {
        EXPECT_NE(other, entity) << "its health is gone already";
        world.Create(Health{5});
        throw std::runtime_error("broken rule");
      });
    }
    FAIL() << "the error must arrive";
  } catch (const std::runtime_error&) {
  }
  EXPECT_EQ(wounded.Count(), 3u);
  EXPECT_EQ(world.Get<Health>(ListOf(wounded).back()).value, 5);
}

TEST(World, NoticesAnEntityThatIsGone) {
  World world;
  const Entity old = world.Create(Health{1});
  world.Remove<Health>(old);
  EXPECT_FALSE(world.IsAlive(old)) << "it lost its last component";

  const Entity next = world.Create(Health{2});
  ASSERT_EQ(next.index, old.index) << "otherwise this test shows nothing";
  world.Delete(old);
  world.Remove<Health>(old);
  EXPECT_EQ(world.Find<Health>(old), nullptr);
  EXPECT_THROW(world.Add<Armour>(old), std::out_of_range);
  EXPECT_THROW(world.Get<Health>(old), std::out_of_range);
  EXPECT_THROW(world.Get<Health>(Entity()), std::out_of_range);
  EXPECT_EQ(world.Get<Health>(next).value, 2);
  try {
    world.Get<Armour>(next);
    FAIL();
  } catch (const std::out_of_range& error) {
    EXPECT_TRUE(std::string(error.what()).ends_with("Armour")) << error.what();
  }
}

TEST(World, KeepsComponentsInPlaceAndEndsEachOnce) {
  const auto thing = std::make_shared<int>(1);
  auto world = std::make_unique<World>();
  const Entity first = world->Create(Owner{thing});
  const Owner& owner = world->Get<Owner>(first);
  std::vector<Entity> others;
  for (int i = 0; i < 1000; ++i) others.push_back(world->Create(Owner{thing}, Health()));
  EXPECT_EQ(&world->Get<Owner>(first), &owner);
  EXPECT_EQ(owner.thing, thing);
  EXPECT_EQ(thing.use_count(), 1002);

  world->Add<Owner>(first);  // replaces the old Owner
  world->Remove<Owner>(others[0]);
  world->Delete(others[1]);
  EXPECT_EQ(thing.use_count(), 999);
  world.reset();
  EXPECT_EQ(thing.use_count(), 1);
}

TEST(World, MayEndWhileItIsWalked) {
  auto world = std::make_unique<World>();
  int steps = 0;
  for (int i = 0; i < 3; ++i) world->Create(Health());
  for ([[maybe_unused]] Entity entity : world->Filter<Health>()) {
    world->Filter<Health>().Each([&](Entity, Health&) {
      ++steps;
      world.reset();
    });
    ++steps;
  }
  EXPECT_EQ(steps, 2);
}

}  // namespace
