#include "engine/widgets/WidgetTest.h"
#include "libs/ui/RectTransformPresetUtils.h"

namespace {

using namespace Quenvale::GameCore::RectTransformPresetUtils;

// A panel of 400 x 400 that is scaled by 2, with something of 200 x 100 in it.
class RectTransformPresetUtilsTest : public WidgetTest {
 protected:
  RectTransformPresetUtilsTest() { panel.GetTransform().SetLocalScale(2); }

  Engine::SceneObject& panel = Build(R"({ "rect": { "size": [400, 400] }, "children": [
    { "name": "Child", "rect": { "position": [30, 40], "size": [200, 100], "scale": [0.5, 0.5] } } ] })");
  RectTransform& child = panel.Child(0).Rect();
};

TEST_F(RectTransformPresetUtilsTest, PivotAndAnchorsChangeWithoutMovingTheRectangle) {
  const Engine::Rectangle before = child.WorldRect();
  SetPivot(child, TextAnchor::UpperLeft);
  EXPECT_EQ(child.WorldRect(), before);
  EXPECT_EQ(child.LocalPosition(), Engine::Vector3(-20, 65));
  SetAnchors(child, {0, 0}, {1, 0.5f});
  EXPECT_EQ(child.Size(), (Vector2{200, 100}));
}

TEST_F(RectTransformPresetUtilsTest, PutsAPointOntoTheSameOneOfTheParent) {
  for (const TextAnchor preset : Engine::AllOf<TextAnchor>()) {
    SCOPED_TRACE(Engine::NameOf(preset));
    for (const bool alsoSetPivot : {false, true}) {
      ApplyAnchorPreset(child, preset, alsoSetPivot, true);
      const Vector2 point = GetPositionOnRect(child, ToViewportCoords(preset), true);
      const Vector2 target = GetPositionOnRect(panel.Rect(), ToViewportCoords(preset), true);
      EXPECT_LT((point - target).Length(), 0.01f);
      EXPECT_EQ(child.Size(), (Vector2{200, 100}));
    }
  }
  Engine::SceneObject& alone = scenes.Active().AddObject("Alone", Engine::SceneObject::Kind::Rect);
  EXPECT_THROW(PositionRelativeToParent(alone.Rect(), TextAnchor::UpperLeft), std::logic_error);
}

TEST_F(RectTransformPresetUtilsTest, EdgesAreMeasuredInTheOwnPointsOrInTheWorld) {
  EXPECT_EQ(RightEdgeX(child), 100);
  EXPECT_EQ(RightEdgeX(child, true), child.WorldRect().max.x);
  EXPECT_EQ(LowerEdgeY(child, true), child.WorldRect().min.y);
  EXPECT_EQ(Center(child, true), child.WorldRect().Center());
}

}  // namespace
