/*
 * Checks the tree of scene objects: the order of component hooks, destruction at the end of a
 * frame, searches, parents, fixed steps and rectangles. Witness writes each hook it hears into one
 * shared text, and SceneTest takes that text out after every stage to compare it. Frames run only
 * when a test asks for them, so it is known which hooks belong to which frame.
 */
#include <gtest/gtest.h>

#include <random>
#include <string>

#include "application/Application.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace {

using Engine::Ref;
using Engine::SceneObject;
using Engine::The;

// No Component itself, so that the searches are tried with a mere interface.
class Marked {
 public:
  virtual std::string Mark() const = 0;
};

class Witness : public Engine::Component, public Marked {
 public:
  std::string Mark() const override { return Object().Name(); }
  // Shared by all witnesses, since the order among different objects is what counts.
  static inline std::string heard;

 protected:
  void OnCreated() override { Say("created"); }
  void OnEnabled() override { Say("on"); }
  void OnStart() override { Say("start"); }
  void OnFrame() override { Say("frame"); }
  void OnDisabled() override { Say("off"); }
  void OnDestroyed() override { Say("destroyed"); }

 private:
  void Say(const std::string& hook) { heard += Object().Name() + "." + hook + " "; }
};

class Early final : public Witness {};
// The number -10 puts its hooks before those of a plain Witness, wherever it is in the tree.
const Engine::ComponentType<Early> early(-10);

class SceneTest : public testing::Test {
 protected:
  // Also drops what the end of the previous test's application may have added.
  SceneTest() { Witness::heard.clear(); }
  void Frame(double seconds = Engine::FrameLoop::kShortestFrame) { The<Engine::FrameLoop>().Frame(seconds); }
  // Empties the text as it returns it, so each check sees just what was heard since the one
  // before.
  std::string Heard() { return std::exchange(Witness::heard, {}); }

  // Has to be declared before root, whose initial value already asks for the scenes.
  Engine::Application application{Engine::Options{.headless = true}};
  SceneObject& root = The<Engine::Scenes>().Active().AddObject("root");
};

TEST_F(SceneTest, HooksFollowOrderNumbersThenTheTree) {
  root.SetActive(false);
  root.Add<Witness>();
  root.AddChild("a").Add<Witness>();
  root.AddChild("b").Add<Early>();
  SceneObject& off = root.AddChild("off");
  off.SetActive(false);
  off.Add<Witness>();
  EXPECT_EQ(Heard(), "") << "an object that stays inactive hears nothing";

  root.SetActive(true);
  // Each component is created and switched on before the next one is. On the first frame, though,
  // all starts come before any frame hook.
  EXPECT_EQ(Heard(), "b.created b.on root.created root.on a.created a.on ");
  Frame();
  EXPECT_EQ(Heard(), "b.start root.start a.start b.frame root.frame a.frame ");

  // Moves "a" behind "b" and "off". Nothing is heard from "off", as its own flag still keeps it
  // inactive.
  root.Child(0).SetAsLastSibling();
  root.Find<Witness>()->SetEnabled(false);
  Frame();
  EXPECT_EQ(Heard(), "root.off b.frame a.frame ");
}

TEST_F(SceneTest, HooksFollowTheTreeHoweverItChanges) {
  // Starts from its default seed, so the same changes come in every run and a failure can be
  // repeated.
  std::minstd_rand chance;
  const auto any = [&]() -> SceneObject& {
    SceneObject* object = &root;
    // Walks down from root, going on with a chance of two in three at each step until it stops or
    // meets an object without children.
    while (object->ChildCount() > 0 && chance() % 3 > 0)
      object = &object->Child(chance() % object->ChildCount());
    return *object;
  };
  // The expected text: an object's own witnesses first, then its children in order. It gets itself
  // as an argument, because a lambda cannot name itself.
  const auto framesBelow = [](const auto& self, const SceneObject& object) -> std::string {
    std::string frames;
    for (std::size_t i = 0; i < object.All<Witness>().size(); ++i) frames += object.Name() + ".frame ";
    for (std::size_t i = 0; i < object.ChildCount(); ++i) frames += self(self, object.Child(i));
    return frames;
  };
  for (int i = 0; i < 300; ++i) {
    SceneObject& object = any();
    const auto change = chance() % 8;
    // Root is never destroyed, as the walk starts there. A 0 that falls on root goes on to the
    // third branch and adds a Witness.
    if (change == 0 && &object != &root) {
      Engine::Destroy(object);
    } else if (change == 1) {
      object.SetAsFirstSibling();
    } else if (change < 4) {
      object.Add<Witness>();
    } else {
      object.AddChild(std::to_string(i)).AddChild("below").Add<Witness>();
    }
    if (i % 3 > 0) continue;  // several changes in one frame
    // The first frame takes up the changes, with their created, start and destroyed hooks. The
    // second should hold frame hooks alone.
    Frame();
    Heard();
    Frame();
    ASSERT_EQ(Heard(), framesBelow(framesBelow, root));
  }
}

TEST_F(SceneTest, TheDestroyedCanBeReachedUntilTheFrameEnds) {
  SceneObject& child = root.AddChild("child");
  const Ref<Witness> witness = child.Add<Witness>();
  SceneObject& neverActive = child.AddChild("sleeper");
  // Switched off before it gets its Witness, so that one is never created or enabled.
  neverActive.SetActive(false);
  neverActive.Add<Witness>();
  Heard();

  Engine::Destroy(child);
  // The reference counts as empty at once, but following it still works until the frame ends.
  EXPECT_FALSE(witness);
  EXPECT_EQ(witness->Mark(), "child");
  EXPECT_FALSE(root.FindBelow<Witness>(true)) << "searches skip it at once";
  EXPECT_EQ(root.FindPath("child"), nullptr);
  Frame();
  // The sleeper was never on, so it has no "off", but it does hear that it is destroyed.
  EXPECT_EQ(Heard(), "child.off child.destroyed sleeper.destroyed ");
  EXPECT_THROW(witness->Mark(), std::runtime_error);
  EXPECT_EQ(root.ChildCount(), 0u);
}

TEST_F(SceneTest, FindsComponentsByInterfaceUpAndDown) {
  SceneObject& leaf = root.AddChild("row").AddChild("leaf");
  root.AddChild("row").Add<Witness>();
  // The first "row" has no Witness on it or below it, so the second one answers.
  EXPECT_EQ(root.GetBelow<Marked>().Mark(), "row");
  root.Add<Witness>();
  EXPECT_EQ(leaf.GetAbove<Marked>().Mark(), "root");
  // Root counts as well: its own Witness and that of the second row.
  EXPECT_EQ(root.AllBelow<Marked>().size(), 2u);
  // The number counts children of the same name from 0.
  EXPECT_EQ(root.FindPath("row[1]"), &root.Child(1));
  EXPECT_THROW(leaf.Get<Marked>(), std::runtime_error);
}

TEST_F(SceneTest, ReparentingKeepsThePlaceInTheWorldOrTheLocalOne) {
  SceneObject& turned = root.AddChild("turned");
  turned.GetTransform().SetLocalPosition({10, 20});
  turned.GetTransform().SetLocalRotation({0, 0, 90});
  turned.GetTransform().SetLocalScale(2);
  SceneObject& box = root.AddChild("box", SceneObject::Kind::Rect);
  box.Rect().SetSizeDelta({30, 40});
  box.GetTransform().SetLocalPosition({5, 6});

  // Without a second argument the place in the world is kept: the box stays at (5, 6) and 30 wide,
  // although its new parent is turned and twice as large.
  box.SetParent(&turned);
  const Engine::Rectangle kept = box.Rect().WorldRect();
  EXPECT_NEAR(kept.Center().x, 5, 1e-4);
  EXPECT_NEAR(kept.Center().y, 6, 1e-4);
  EXPECT_NEAR(kept.Width(), 30, 1e-3);

  box.SetParent(&root, false);
  // With false the local values were carried over, and they still make up for the turned parent,
  // so they are set anew.
  box.GetTransform().SetLocalPosition({1, 0});
  box.GetTransform().SetLocalScale(1);
  box.GetTransform().SetLocalRotation({});
  box.SetParent(&turned, false);
  // (1, 0) doubled is (2, 0), turned by 90 degrees it is (0, 2), and added to (10, 20) it gives
  // (10, 22).
  EXPECT_NEAR(box.GetTransform().Position().x, 10, 1e-4);
  EXPECT_NEAR(box.GetTransform().Position().y, 22, 1e-4);
}

TEST_F(SceneTest, ConstantStepsKeepUpWithScaledTime) {
  class Stepper final : public Engine::Component {
   public:
    float stepped = 0;
    float frames = 0;

   private:
    void OnFixedStep() override { stepped += The<Engine::Clock>().FrameTime(); }
    void OnFrame() override { frames += The<Engine::Clock>().FrameTime(); }
  };
  const auto& stepper = root.Add<Stepper>();
  Frame(0.05);
  // A step is 0.02: two fit into 0.05 and 0.01 is left over. With the next 0.05 that makes 0.06,
  // enough for three more, so the sum is 0.1.
  EXPECT_FLOAT_EQ(stepper.stepped, 0.04f);
  Frame(0.05);
  EXPECT_FLOAT_EQ(stepper.stepped, 0.1f);
  The<Engine::Clock>().SetTimeScale(0);
  Frame(0.05);
  EXPECT_FLOAT_EQ(stepper.stepped, 0.1f);
  // The third frame still runs its hook, but its scaled time is 0.
  EXPECT_FLOAT_EQ(stepper.frames, 0.1f);
}

TEST_F(SceneTest, AnErrorInAHookIsLoggedAndTheFrameGoesOn) {
  class Broken final : public Engine::Component {
   protected:
    void OnFrame() override { throw std::runtime_error("broken"); }
  };
  // Added before the Witness, so its error comes first in each frame and could keep the Witness
  // from its turn.
  root.Add<Broken>();
  root.Add<Witness>();
  Heard();
  Frame();
  Frame();
  EXPECT_EQ(Heard(), "root.start root.frame root.frame ");
}

TEST_F(SceneTest, AFrameHookMayEndTheProgramAndTheOthersStillRun) {
  class Quitter final : public Witness {
    void OnFrame() override {
      // Switches off "first", which has already had its turn in this frame.
      Object().Parent()->Child(0).SetActive(false);
      The<Engine::FrameLoop>().Quit();
    }
    void OnQuit() override { heard += "quit "; }
  };
  root.AddChild("first").Add<Witness>();
  root.AddChild("quitter").Add<Quitter>();
  root.AddChild("next").Add<Witness>();
  root.AddChild("last").Add<Witness>();
  Frame();
  // Switching off and quitting are heard at once, in the middle of the frame, and the two after
  // them still get their turn. What comes before is left out, as the first frame also holds the
  // starts.
  EXPECT_TRUE(Heard().ends_with("first.frame first.off quit next.frame last.frame "));
}

TEST_F(SceneTest, WhatComesBelowADestroyedObjectGoesWithIt) {
  SceneObject& dying = root.AddChild("dying");
  SceneObject& late = root.AddChild("late");
  const Ref<Witness> witness = late.Add<Witness>();
  Engine::Destroy(dying);
  // The parent is already marked for destruction, so its new child counts as destroyed at once,
  // too.
  late.SetParent(&dying);
  EXPECT_FALSE(witness);
  Heard();
  Frame();
  EXPECT_EQ(Heard(), "late.off late.destroyed ");
}

TEST_F(SceneTest, RectanglesHangOnTheirAnchors) {
  SceneObject& parent = root.AddChild("parent", SceneObject::Kind::Rect);
  parent.Rect().SetSizeDelta({200, 100});
  Engine::RectTransform& rect = parent.AddChild("child").Rect();
  rect.Fill();
  rect.SetOffsetMin({10, 20});
  rect.SetOffsetMax({-30, -40});
  // Fill ties the child to all sides of its parent, and the offsets move its edges inwards: 200 -
  // 10 - 30 = 160 and 100 - 20 - 40 = 40.
  EXPECT_EQ(rect.Size(), (Engine::Vector2{160, 40}));
  // The parent reaches from (-100, -50) to (100, 50), so the lower left corner is at (-100 + 10,
  // -50 + 20).
  EXPECT_EQ(rect.WorldRect(), Engine::Rectangle::At({-90, -30}, {160, 40}));
  rect.SetPivot({0, 1});  // moves the rectangle, not the anchored position
  // Sets the whole size, although the anchors still span the parent.
  rect.SetSize({50, 50});
  EXPECT_EQ(rect.Size(), (Engine::Vector2{50, 50}));
}

}  // namespace
