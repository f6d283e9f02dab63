#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "entities/SystemGroup.h"
#include "entities/World.h"

namespace {

using Engine::Entity;
using Engine::World;

struct Request {};
struct Answer {};

class AskingSystem final : public Engine::System {
 public:
  void Init(World& world) override { world.Create(Request()); }
  void Run(World& world) override { world.Create(Request()); }
};

class BrokenSystem final : public Engine::System {
 public:
  void Run(World& world) override {
    for (Entity request : world.Filter<Request>()) world.Get<Answer>(request);
  }
};

class AnsweringSystem final : public Engine::System {
 public:
  void Run(World& world) override {
    for (Entity request : world.Filter<Request>()) {
      world.Create(Answer());
      world.Remove<Request>(request);
    }
  }
};

TEST(SystemGroup, RunsInOrderAndGoesOnAfterAnError) {
  Engine::Application application;
  World world;
  Engine::SystemGroup group(world);
  group.Add<AskingSystem>();
  group.Add<BrokenSystem>();
  group.Add<AnsweringSystem>();

  group.Init();
  EXPECT_EQ(world.Filter<Request>().Count(), 1u);
  testing::internal::CaptureStderr();
  group.Run();
  const std::string log = testing::internal::GetCapturedStderr();
  EXPECT_NE(log.find("BrokenSystem"), std::string::npos) << log;
  EXPECT_EQ(world.Filter<Answer>().Count(), 2u) << "a request is answered in the frame in which it is made";
  EXPECT_TRUE(world.Filter<Request>().IsEmpty());
}

}  // namespace
