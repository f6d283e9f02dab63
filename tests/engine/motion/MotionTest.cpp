#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/Wait.h"
#include "motion/Motion.h"
#include "scene/Scenes.h"

namespace {

using Engine::Animate;
using Engine::SceneObject;
using Engine::The;

struct Owner {
  Engine::Lifetime lifetime;
};

class MotionTest : public testing::Test {
 protected:
  void Pass(double seconds) {
    The<Engine::Clock>().BeginFrame(seconds);
    The<Engine::Motions>().Update();
  }
  float X() { return object.GetTransform().LocalPosition().x; }

  Engine::Application application{Engine::Options{.headless = true}};
  SceneObject& object = The<Engine::Scenes>().Active().AddObject("moved");
  Owner owner;
  std::string said;
};

TEST_F(MotionTest, StepsFollowEachOtherOrGoTogetherAndReadTheirStartWhenTheyBegin) {
  Animate(owner)
      .InRealTime()
      .Pause(1)
      .MoveLocal(object, {10, 0}, 1)
      .With(Engine::Ease::Linear)
      .Together()
      .Scale(object, 3, 2)
      .With(Engine::Ease::Linear)
      .Call([this] { said += "end"; });
  Pass(0.5);
  object.GetTransform().SetLocalPosition({2, 0});
  Pass(1);
  EXPECT_FLOAT_EQ(X(), 6);
  EXPECT_FLOAT_EQ(object.GetTransform().LocalScale().x, 1.5f);
  Pass(1);
  EXPECT_FLOAT_EQ(X(), 10);
  EXPECT_EQ(said, "");
  Pass(10);
  EXPECT_EQ(said, "end");
}

TEST_F(MotionTest, RepeatsThereAndBackThroughALongFrame) {
  Animate(owner)
      .InRealTime()
      .MoveLocal(object, {8, 0}, 1)
      .With(Engine::Ease::Linear)
      .RepeatThereAndBack(3)
      .WhenDone([this] { said += "done"; });
  Pass(0.25);
  EXPECT_FLOAT_EQ(X(), 2);
  Pass(1);
  EXPECT_FLOAT_EQ(X(), 6);
  Pass(5);
  EXPECT_FLOAT_EQ(X(), 8);
  EXPECT_EQ(said, "done");
}

TEST_F(MotionTest, TurnsTheShortestWayOrAsFarAsItSays) {
  object.GetTransform().SetLocalRotation({0, 0, 350});
  Animate(owner).InRealTime().Rotate(object, 10, 1).With(Engine::Ease::Linear);
  Pass(0.5);
  EXPECT_FLOAT_EQ(object.GetTransform().LocalRotation().z, 360);
  Pass(1);
  Animate(owner).InRealTime().Turn(object, {0, 0, -720}, 1);
  Pass(1);
  EXPECT_FLOAT_EQ(object.GetTransform().LocalRotation().z, 370 - 720);
}

Engine::Task<> SayWhenOver(std::string& said, Engine::Motion motion) {
  co_await motion;
  said += "over";
}

TEST_F(MotionTest, StopsWithoutCompletingAndWhoAwaitsGoesOn) {
  Engine::Motion motion = Engine::After(owner, 1, [this] { said += "called "; });
  Engine::Detach(SayWhenOver(said, motion));
  Engine::StopMotions(owner);
  Pass(2);
  The<Engine::Tasks>().WakeDue();
  EXPECT_EQ(said, "over");
  EXPECT_FALSE(motion.IsRunning());
}

TEST_F(MotionTest, EndsSilentlyWithItsOwnerAndSkipsWhatIsDestroyed) {
  auto gone = std::make_unique<Owner>();
  Engine::After(*gone, 0.01f, [this] { said += "never"; });
  gone.reset();
  Animate(owner)
      .Call([] { throw std::runtime_error("broken step"); })
      .MoveLocal(object, {1, 1}, 0.02f)
      .Call([this] { said += "after"; });
  Engine::Destroy(object);
  The<Engine::Scenes>().DestroyMarked();
  Pass(0.05);
  EXPECT_EQ(said, "after");
}

TEST(Ease, StartsAt0EndsAt1AndMirrors) {
  for (const Engine::Ease ease : Engine::AllOf<Engine::Ease>()) {
    SCOPED_TRACE(Engine::NameOf(ease));
    const bool flashes = ease >= Engine::Ease::Flash;
    EXPECT_NEAR(Engine::Eased(ease, 0), 0, 1e-3);
    EXPECT_NEAR(Engine::Eased(ease, 1), flashes ? 0 : 1, 1e-3);
  }
  EXPECT_FLOAT_EQ(Engine::Eased(Engine::Ease::OutQuad, 0.5f), 0.75f);
  EXPECT_FLOAT_EQ(Engine::Eased(Engine::Ease::InOutCubic, 0.25f), 0.0625f);
  EXPECT_LT(Engine::Eased(Engine::Ease::InBack, 0.2f), 0);
}

}  // namespace
