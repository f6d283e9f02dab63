#include <gtest/gtest.h>

#include <cmath>
#include <string>
#include <vector>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "scene/Scenes.h"
#include "skeletons/BoneFollower.h"
#include "skeletons/SkeletonView.h"

namespace {

using Engine::Json;
using Engine::SceneObject;
using Engine::Skeleton;
using Engine::SkeletonView;
using Engine::The;
using Engine::Vector2;

Engine::SkeletonHandle Read(std::string_view text) {
  const auto skeleton = std::make_shared<Skeleton>();
  skeleton->name = "test";
  Engine::ReadStrictly(Json::Parse(text), *skeleton, "test.json");
  return skeleton;
}

class SkeletonTest : public testing::Test {
 protected:
  SkeletonView& Show(Engine::SkeletonHandle skeleton) {
    SkeletonView& view = The<Engine::Scenes>().Active().AddObject("skeleton").Add<SkeletonView>();
    view.SetSkeleton(std::move(skeleton));
    return view;
  }
  // Where a point of a bone lies, to the nearest tenth.
  static Vector2 Find(SkeletonView& view, std::string_view bone, Vector2 point = {}) {
    const Vector2 exact = view.BonePlacement(view.GetSkeleton()->FindBone(bone).value()).Apply(point);
    return {std::round(exact.x * 10) / 10 + 0.0f, std::round(exact.y * 10) / 10 + 0.0f};
  }

  Engine::Application application{Engine::Options{.headless = true, .assetFolder = TEST_ASSETS}};
};

TEST_F(SkeletonTest, MistakesAreNamedWithTheirPlace) {
  const struct {
    const char* file;
    const char* problem;
  } cases[] = {
      {R"({"bones": {"arm": {"parent": "body"}, "body": {}}})",
       "bones.arm: there is no bone \"body\" before it"},
      {R"({"bones": {"arm": {"angle": 3}}})", "bones.arm"},
      {R"({"slots": ["arm"]})", "slots.0: there is no bone \"arm\" before it"},
      {R"({"bones": {"arm": {}}, "slots": ["arm"]})", "slots.arm: there is no picture \"arm\""},
      {R"({"bones": {"arm": {}}, "slots": ["arm"], "skins": {"a": {"arm": null}, "b": {"arm": "imp/none"}}})",
       "skins.b.arm: there is no picture \"imp/none\""},
      {R"({"skins": {"a": {"leg": "imp/leg"}}})", "skins.a: there is no slot \"leg\""},
      {R"({"animations": {"idle": {"arm": {"turn": [[0, 1]]}}}})",
       "animations.idle.arm: there is no such bone or slot"},
      {R"({"bones": {"arm": {}}, "animations": {"idle": {"arm": {"turn": [[1, 1], [0.5, 1]]}}}})",
       "animations.idle.arm.turn.1: comes too early"},
      {R"({"bones": {"arm": {}}, "animations": {"idle": {"arm": {"turn": [[1, 1, "Quick"]]}}}})",
       "animations.idle.arm.turn.0.ease: \"Quick\" is none of"},
      {R"({"bones": {"length": {}}})", "bones.length: nothing can have this name"},
  };
  for (const auto& each : cases) {
    try {
      Read(each.file);
      ADD_FAILURE() << "nothing wrong with " << each.file;
    } catch (const std::exception& error) {
      EXPECT_NE(std::string(error.what()).find(std::string("test.json: ") + each.problem), std::string::npos)
          << each.file << ": " << error.what();
    }
  }
}

constexpr const char* kArm = R"({
  "bones": {
    "arm": {"at": [10, 0], "turn": 90},
    "hand": {"parent": "arm", "at": [10, 0]}
  },
  "animations": {
    "wave": {"mix": 0, "arm": {"turn": [[1, -90, "Linear"]]}, "hand": {"at": [[1, [10, 0], "Linear"]]},
             "events": [[0, "go"], [0.5, "half"]]},
    "point": {"mix": 0.5, "length": 2, "arm": {"turn": [[0, 90]]}}
  }
})";

TEST_F(SkeletonTest, BonesCarryEachOtherThroughAnimationsAndTheirMixture) {
  SkeletonView& view = Show(Read(kArm));
  EXPECT_EQ(Find(view, "hand"), (Vector2{10, 10}));
  view.Play(0, "wave");
  view.Advance(0.5f);
  EXPECT_EQ(Find(view, "arm", {10, 0}), (Vector2{17.1f, 7.1f}));
  EXPECT_EQ(Find(view, "hand"), (Vector2{20.6f, 10.6f}));
  view.Advance(5);
  EXPECT_EQ(Find(view, "hand"), (Vector2{30, 0})) << "it stays at its end";

  view.Play(1, "point");  // it turns the arm only
  EXPECT_EQ(Find(view, "hand"), (Vector2{30, 0})) << "no jump";
  view.Advance(0.25f);
  EXPECT_EQ(Find(view, "hand"), (Vector2{10, 20})) << "half of the way from 0 to 180 degrees";
  view.Advance(0.25f);
  EXPECT_EQ(Find(view, "hand"), (Vector2{-10, 0}));
  view.Stop(1);
  view.Advance(0.5f);
  EXPECT_EQ(Find(view, "hand"), (Vector2{30, 0}));
}

TEST_F(SkeletonTest, TellsWhatHappensOnItsTracks) {
  SkeletonView& view = Show(Read(kArm));
  std::string told;
  const auto listen = [&](auto& event, std::string sign) {
    event.Add(view, [&told, sign](std::size_t track, const std::string& name) {
      told += sign + std::to_string(track) + name + " ";
    });
  };
  listen(view.Completed, "=");
  listen(view.Interrupted, "/");
  listen(view.Reached, "!");
  const auto pass = [&](float seconds) {
    told.clear();
    view.Advance(seconds);
    return told;
  };
  view.Play(0, "wave", true);
  EXPECT_EQ(pass(0.25f), "!0go ");
  EXPECT_EQ(pass(2), "!0half =0wave !0go !0half =0wave !0go ");
  view.Queue(0, "point");
  EXPECT_EQ(pass(0.5f), "!0half ");
  EXPECT_EQ(pass(0.5f), "=0wave ") << "what was queued waits for the end of the round";
  EXPECT_EQ(view.Playing(0), "point");
  view.SetTimeScale(2);
  view.SetAnimationSpeed(4);
  EXPECT_EQ(pass(0.25f), "=0point ");
  view.Play(0, "wave");
  EXPECT_EQ(pass(0), "") << "it had come to its end";
  view.Play(0, "point");
  EXPECT_EQ(pass(0.01f), "/0wave ");
  EXPECT_THROW(view.Play(0, "dance"), std::runtime_error);
  EXPECT_EQ(view.Playing(0), "point");
  // A handler may set another skeleton.
  view.Completed.Add(view, [&](std::size_t, const std::string&) { view.SetSkeleton(Read(R"({})")); });
  EXPECT_EQ(pass(9), "=0point ");
  EXPECT_EQ(view.Playing(0), "");
}

TEST_F(SkeletonTest, SkinsStartAsTheFirstOne) {
  SkeletonView& view = Show(The<Engine::Skeletons>().Get("imp"));
  EXPECT_EQ(view.Skin(), "plain");
  const Engine::Rectangle plain = view.Bounds();
  view.SetSkin("guard");
  EXPECT_GT(view.Bounds().max.y, plain.max.y + 2) << "the helmet stands out";
  EXPECT_EQ(view.Bounds().min, plain.min);
  EXPECT_THROW(view.SetSkin("king"), std::runtime_error);
}

TEST_F(SkeletonTest, ObjectsHangOnBones) {
  SkeletonView& view = Show(Read(kArm));
  view.Object().GetTransform().SetPosition({100, 0});
  view.Object().GetTransform().SetLocalScale(2);
  SceneObject& below = view.Object().AddChild("below");
  SceneObject& elsewhere = The<Engine::Scenes>().Active().AddObject("elsewhere").AddChild("beside");
  elsewhere.Parent()->GetTransform().SetPosition({7, 7});
  for (SceneObject* object : {&below, &elsewhere}) {
    object->Add<Engine::BoneFollower>().SetBone(Engine::Ref<SkeletonView>(view), "hand");
    EXPECT_NEAR(object->GetTransform().ToWorld({1, 0}).x, 120, 0.01) << "at once";
    EXPECT_NEAR(object->GetTransform().ToWorld({1, 0}).y, 22, 0.01);
  }
  view.Play(0, "wave");
  for (int i = 0; i < 70; ++i) The<Engine::FrameLoop>().Frame();
  for (SceneObject* object : {&below, &elsewhere}) {
    EXPECT_NEAR(object->GetTransform().Position().x, 160, 0.01);
    EXPECT_NEAR(object->GetTransform().Rotation(), 0, 0.01);
  }
}

}  // namespace
