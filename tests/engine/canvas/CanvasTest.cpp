#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <optional>
#include <stdexcept>
#include <string>
#include <utility>

#include "application/Application.h"
#include "canvas/Canvas.h"
#include "canvas/CanvasGroup.h"
#include "canvas/CanvasScaler.h"
#include "canvas/Graphic.h"
#include "canvas/PressCatcher.h"
#include "canvas/RectMask.h"
#include "canvas/ScreenPoints.h"
#include "canvas/SubtreeCopy.h"
#include "frame/FrameLoop.h"
#include "pictures/Camera.h"
#include "pictures/Painter.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace {

using Engine::Canvas;
using Engine::CanvasGroup;
using Engine::Rectangle;
using Engine::SceneObject;
using Engine::The;
using Engine::Vector2;

// Writes down what was drawn.
class Drawn final : public Engine::Graphic {
 public:
  void Draw(Engine::Painter& painter) override {
    if (breaks) throw std::runtime_error("broken picture");
    log += Object().Name() + std::to_string(std::lround(painter.GetState().alpha * 100)) + " ";
    clip = painter.GetState().clip;
  }
  void Describe(Engine::Fields& field) override {
    Graphic::Describe(field);
    ENGINE_FIELDS(field, text);
  }
  bool IsOpaque() const override { return isOpaque; }
  std::optional<Rectangle> Reach() const override { return reach; }
  void SetReach(const Rectangle& area) {
    reach = area;
    MarkTreeChanged();
  }
  std::string text;
  bool breaks = false;
  bool isOpaque = false;
  static inline std::string log;
  static inline Rectangle clip;

 private:
  std::optional<Rectangle> reach;
};
const Engine::ComponentType<Drawn> drawn;

class CanvasTest : public testing::Test {
 protected:
  CanvasTest() { Drawn::log.clear(); }

  SceneObject& AddCanvas(std::string name, int order, Canvas::Mode mode = Canvas::Mode::Overlay) {
    SceneObject& object = The<Engine::Scenes>().Active().AddObject(std::move(name), SceneObject::Kind::Rect);
    object.SetActive(false);
    auto& canvas = object.Add<Canvas>();
    Engine::ReadStrictly(Engine::Json::Object({{"mode", Engine::NameOf(mode)}}), canvas, "canvas");
    canvas.SetSortingOrder(order);
    object.SetActive(true);
    return object;
  }
  // A picture with its lower left corner at this place of its parent.
  static SceneObject& AddPicture(SceneObject& parent, std::string name, const Rectangle& area) {
    SceneObject& object = parent.AddChild(std::move(name), SceneObject::Kind::Rect);
    object.Rect().SetAnchors({0, 0}, {0, 0});
    object.Rect().SetPivot({0, 0});
    object.Rect().SetAnchoredPosition(area.min);
    object.Rect().SetSizeDelta(area.Size());
    object.Add<Drawn>();
    return object;
  }
  // New objects start, and destroyed ones go.
  static void Frame() { The<Engine::FrameLoop>().Frame(); }
  static std::string HitAt(Vector2 point) {
    Frame();
    const auto hit = The<Engine::Canvases>().FindHit(point);
    return hit ? hit->Object().Name() : "";
  }
  static bool IsReachable(const SceneObject& object) {
    Frame();
    return The<Engine::Canvases>().IsReachable(object);
  }
  static std::string Draw() {
    Frame();
    Engine::Painter painter;
    painter.SetState({.clip = {{0, 0}, {1080, 1920}}});
    The<Engine::Canvases>().Draw(painter);
    return std::exchange(Drawn::log, {});
  }

  Engine::Application application{Engine::Options{.headless = true}};
};

TEST_F(CanvasTest, ScalersChooseTheFactorAndPointsAreScreenPixels) {
  struct Row {
    const char* fields;
    float factor;
  };
  const Row rows[] = {
      {R"({"scaleFactor": 3})", 3},
      {R"({"mode": "ScreenSize", "referenceResolution": [540, 480], "match": "Expand"})", 2},
      {R"({"mode": "ScreenSize", "referenceResolution": [540, 480], "match": "Shrink"})", 4},
      {R"({"mode": "ScreenSize", "referenceResolution": [540, 120], "widthOrHeight": 0.5})", 5.656854f},
  };
  for (const Row& row : rows) {
    SCOPED_TRACE(row.fields);
    SceneObject& object = AddCanvas("canvas", 0);
    object.SetActive(false);
    Engine::ReadStrictly(Engine::Json::Parse(row.fields), object.Add<Engine::CanvasScaler>(), "scaler");
    object.SetActive(true);
    EXPECT_FLOAT_EQ(object.Get<Canvas>().ScaleFactor(), row.factor);
    EXPECT_NEAR(object.Rect().Size().x, 1080 / row.factor, 0.001);

    const SceneObject& picture = AddPicture(object, "picture", Rectangle::At({10, 20}, {30, 40}));
    const Vector2 corner = Engine::LocalToScreen(picture, {0, 0});
    EXPECT_NEAR(corner.x, 10 * row.factor, 0.001);
    EXPECT_NEAR(corner.y, 20 * row.factor, 0.001);
    EXPECT_NEAR(picture.GetTransform().Position().x, corner.x, 0.001);
    EXPECT_NEAR(Engine::ScreenToLocal(picture, corner + Vector2{row.factor, 0}).x, 1, 0.001);
  }
}

TEST_F(CanvasTest, CanvasesOfAllModesMeetAtTheSameScreenPoint) {
  SceneObject& cameraObject = The<Engine::Scenes>().Active().AddObject("camera");
  cameraObject.Add<Engine::Camera>().SetOrthographicSize(9.6f);  // 100 pixels a unit
  SceneObject& before = AddCanvas("camera canvas", 0, Canvas::Mode::Camera);
  SceneObject& world = AddCanvas("world canvas", 0, Canvas::Mode::World);
  world.Rect().SetSizeDelta({2, 2});
  cameraObject.GetTransform().SetPosition({3, 4});
  Frame();

  const SceneObject& picture = AddPicture(before, "picture", Rectangle::At({40, 60}, {10, 10}));
  EXPECT_NEAR(Engine::LocalToScreen(picture, {0, 0}).x, 40, 0.01);
  EXPECT_NEAR(picture.GetTransform().Position().x, 3 - 5.4 + 0.4, 0.0001);
  EXPECT_EQ(HitAt({45, 65}), "picture");

  AddPicture(world, "sign", Rectangle::At({0, 0}, {2, 2}));  // around the world's origin
  const Vector2 sign = Engine::WorldToScreen(world, {0.5f, 0.5f});
  EXPECT_NEAR(sign.x, 540 - 250, 0.01);
  EXPECT_NEAR(sign.y, 960 - 350, 0.01);
  EXPECT_EQ(HitAt(sign), "sign");

  SceneObject& otherCamera = The<Engine::Scenes>().Active().AddObject("other camera");
  otherCamera.Add<Engine::Camera>().SetOrthographicSize(9.6f);
  otherCamera.Get<Engine::Camera>().SetOrder(1);
  otherCamera.GetTransform().SetPosition({100, 0});
  before.Get<Canvas>().SetCamera(otherCamera.Get<Engine::Camera>());
  EXPECT_NEAR(picture.GetTransform().Position().x, 100 - 5.4 + 0.4, 0.0001);
  EXPECT_EQ(HitAt({45, 65}), "picture");
}

TEST_F(CanvasTest, PressesHitWhatIsSeenOnTop) {
  SceneObject& canvas = AddCanvas("canvas", 0);
  SceneObject& list = AddPicture(canvas, "list", Rectangle::At({0, 0}, {100, 100}));
  list.Add<Engine::RectMask>();
  SceneObject& row = AddPicture(list, "row", Rectangle::At({50, 50}, {100, 20}));
  AddPicture(canvas, "behind", Rectangle::At({100, 0}, {100, 100})).SetAsFirstSibling();
  SceneObject& open = AddPicture(canvas, "open", Rectangle::At({0, 200}, {100, 100}));
  AddPicture(canvas, "veil", Rectangle::At({0, 200}, {100, 100})).Add<CanvasGroup>().SetCatchesInput(false);
  SceneObject& raised = AddPicture(row, "raised", Rectangle::At({40, 0}, {40, 20}));
  raised.Add<Canvas>().SetOverridesSorting(true);
  raised.Get<Canvas>().SetSortingOrder(5);

  struct Row {
    Vector2 point;
    const char* name;
  };
  for (const Row& each : {Row{{10, 10}, "list"}, Row{{60, 60}, "row"}, Row{{145, 60}, "behind"},
                          Row{{110, 60}, "raised"}, Row{{50, 250}, "open"}, Row{{500, 500}, ""}}) {
    EXPECT_EQ(HitAt(each.point), each.name) << each.point.x << " " << each.point.y;
  }

  EXPECT_TRUE(IsReachable(row)) << "its visible part lies free";
  EXPECT_TRUE(IsReachable(open));
  open.Add<CanvasGroup>().SetInteractable(false);
  EXPECT_FALSE(IsReachable(open));
  SceneObject& cover = AddCanvas("cover", 1);
  SceneObject& blocker = cover.AddChild("blocker");
  blocker.Rect().Fill();
  blocker.Add<Engine::PressCatcher>();
  EXPECT_FALSE(IsReachable(row));
  EXPECT_TRUE(IsReachable(raised)) << "its order is above the cover's";
  Engine::Destroy(blocker);
  EXPECT_TRUE(IsReachable(row));
  row.Get<Drawn>().SetEnabled(false);
  EXPECT_EQ(HitAt({60, 60}), "list");
}

TEST_F(CanvasTest, DrawsFromBackToFrontWithGroupsAndMasks) {
  SceneObject& front = AddCanvas("front", 2);
  SceneObject& back = AddCanvas("back", 1);
  AddPicture(front, "f", {{0, 0}, {9, 9}});
  SceneObject& a = AddPicture(back, "a", Rectangle::At({10, 10}, {50, 50}));
  a.Add<CanvasGroup>().SetAlpha(0.5f);
  a.Add<Engine::RectMask>();
  SceneObject& b = AddPicture(a, "b", Rectangle::At({20, 20}, {100, 10}));
  b.Add<CanvasGroup>().SetAlpha(0.5f);
  SceneObject& popup = AddPicture(a, "p", {{0, 0}, {9, 9}});
  popup.Add<Canvas>().SetOverridesSorting(true);
  popup.Get<Canvas>().SetSortingOrder(3);
  AddPicture(back, "c", {{0, 0}, {9, 9}}).Get<Drawn>().breaks = true;
  AddPicture(back, "off", {{0, 0}, {9, 9}}).SetActive(false);
  Engine::Destroy(AddPicture(back, "gone", {{0, 0}, {9, 9}}));
  EXPECT_EQ(Draw(), "a50 b25 f100 p50 ");

  Engine::Destroy(popup);
  front.SetActive(false);
  EXPECT_EQ(Draw(), "a50 b25 ");
  EXPECT_EQ(Drawn::clip, Rectangle::At({10, 10}, {50, 50}));
  back.Get<Canvas>().SetEnabled(false);
  EXPECT_EQ(Draw(), "");
}

TEST_F(CanvasTest, LeavesOutRowsOutOfViewAndNothingElse) {
  SceneObject& canvas = AddCanvas("canvas", 0);
  SceneObject& view = AddPicture(canvas, "view", Rectangle::At({100, 100}, {100, 100}));
  view.Add<Engine::RectMask>();
  SceneObject& list = AddPicture(view, "list", Rectangle::At({0, 0}, {100, 100}));
  SceneObject& row = AddPicture(list, "row", Rectangle::At({0, 500}, {100, 20}));
  SceneObject& inner = AddPicture(row, "inner", Rectangle::At({0, 0}, {10, 10}));
  SceneObject& icon = AddPicture(inner, "icon", Rectangle::At({0, 0}, {10, 10}));
  for (SceneObject* each : {&view, &list, &row, &inner, &icon}) each->Get<Drawn>().SetReach({});
  const std::string nothing = "view100 list100 ";
  const std::string all = "view100 list100 row100 inner100 icon100 ";

  const auto goBack = [&] {
    list.Rect().SetAnchoredPosition({0, 0});
    row.Rect().SetSizeDelta({100, 20});
    for (SceneObject* each : {&inner, &icon}) {
      each->Rect().SetAnchors({0, 0}, {0, 0});
      each->Rect().SetPivot({0, 0});
      each->Rect().SetAnchoredPosition({0, 0});
      each->Rect().SetSizeDelta({10, 10});
    }
    inner.Rect().SetLocalScale(1);
    inner.Rect().SetRotation(0);
  };
  // Each change brings the icon to the middle of the view.
  const std::pair<std::function<void()>, const char*> changes[] = {
      {[&] {
         list.Rect().SetAnchoredPosition({45, -455});
       },
       "list scrolled"},
      {[&] {
         icon.Rect().SetAnchoredPosition({45, -455});
       },
       "moved"},
      {[&] {
         icon.Rect().SetOffsetMin({0, -460}), icon.Rect().SetOffsetMax({60, 10});
       },
       "grown"},
      {[&] {
         icon.Rect().SetPivot({-4.5f, 45.5f});
       },
       "hung elsewhere"},
      {[&] {
         inner.Rect().Fill();
         icon.Rect().SetAnchors({1, 1}, {1, 1});
         Draw();
         row.Rect().SetSizeDelta({50, -455});
       },
       "stretched with the row"},
      {[&] {
         icon.Rect().SetAnchoredPosition({4, -45});
         Draw();
         inner.Rect().SetLocalScale(10);
       },
       "enlarged"},
      {[&] {
         icon.Rect().SetAnchoredPosition({-455, -55});
         Draw();
         inner.Rect().SetRotation(90);
       },
       "turned"},
      {[&] {
         icon.SetActive(false);
         icon.Rect().SetAnchoredPosition({45, -455});
         Draw();
         icon.SetActive(true);
       },
       "switched on"},
      {[&] {
         icon.SetParent(&canvas);
         icon.Rect().SetPosition({145, 145});
         Draw();
         icon.SetParent(&inner);
       },
       "taken from elsewhere"},
  };
  for (const auto& [bringIcon, name] : changes) {
    SCOPED_TRACE(name);
    EXPECT_EQ(Draw(), nothing);
    EXPECT_EQ(HitAt({150, 150}), "list");
    bringIcon();
    EXPECT_EQ(Draw(), all);
    EXPECT_EQ(HitAt({150, 150}), "icon");
    goBack();
  }

  icon.Get<Drawn>().SetReach({{0, -450}, {10, 10}});
  EXPECT_EQ(Draw(), all) << "it draws further than its rectangle";
  icon.Get<Drawn>().SetReach({});
  EXPECT_EQ(Draw(), nothing);
  AddPicture(inner, "sparks", {{0, 0}, {1, 1}});
  EXPECT_EQ(Draw(), nothing + "row100 inner100 sparks100 ") << "nobody knows how far they fly";
}

TEST_F(CanvasTest, LeavesOutWhatAFullPageHides) {
  AddPicture(AddCanvas("back", 1), "b", {{0, 0}, {9, 9}});
  SceneObject& front = AddCanvas("front", 2);
  AddPicture(front, "f", {{0, 0}, {9, 9}});
  SceneObject& page = AddPicture(front, "page", {{0, 0}, {1080, 2000}});
  AddPicture(page, "title", {{0, 0}, {9, 9}});
  page.Get<Drawn>().isOpaque = true;
  EXPECT_EQ(Draw(), "page100 title100 ");

  const std::string all = "b100 f100 page100 title100 ";
  page.Rect().SetPosition({1, 0});
  EXPECT_EQ(Draw(), all) << "it still slides in";
  page.Rect().SetPosition({0, 0});
  page.Rect().SetRotation(90);
  EXPECT_EQ(Draw(), all);
  page.Rect().SetRotation(0);
  front.Add<CanvasGroup>().SetAlpha(0.5f);
  EXPECT_EQ(Draw(), "b100 f50 page50 title50 ");
}

TEST_F(CanvasTest, CopiesLookAlikeAndTakeThePresses) {
  SceneObject& canvas = AddCanvas("canvas", 0);
  canvas.Get<Canvas>().SetScaleFactor(2);
  SceneObject& button = AddPicture(canvas, "button", Rectangle::At({100, 200}, {60, 40}));
  button.Rect().SetPivot({0.5f, 0.5f});
  button.Get<Drawn>().SetColor({1, 0, 0, 1});
  button.Add<CanvasGroup>().SetInteractable(false);
  SceneObject& label = AddPicture(button, "label", Rectangle::At({5, 5}, {50, 30}));
  label.Get<Drawn>().text = "Buy";
  AddPicture(button, "lock", {{0, 0}, {9, 9}}).SetActive(false);

  SceneObject& over = AddCanvas("over", 1);
  SceneObject& copy = Engine::CopySubtree(button, over);
  EXPECT_EQ(copy.Rect().WorldRect(), button.Rect().WorldRect());
  EXPECT_EQ(copy.Get<Drawn>().GetColor(), (Engine::Color{1, 0, 0, 1}));
  ASSERT_EQ(copy.ChildCount(), 1u) << "what is not seen is not copied";
  EXPECT_EQ(copy.Child(0).Rect().WorldRect(), label.Rect().WorldRect());
  EXPECT_EQ(copy.Child(0).Get<Drawn>().text, "Buy");
  EXPECT_TRUE(IsReachable(copy));

  Engine::Destroy(button);
  EXPECT_EQ(HitAt(copy.Rect().WorldRect().Center()), "label") << "it outlives the original";
}

}  // namespace
