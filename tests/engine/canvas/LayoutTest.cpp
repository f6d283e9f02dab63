#include <gtest/gtest.h>

#include <cmath>
#include <functional>
#include <string>
#include <vector>

#include "application/Application.h"
#include "canvas/AspectFitter.h"
#include "canvas/Canvas.h"
#include "canvas/ContentFitter.h"
#include "canvas/Layout.h"
#include "canvas/LayoutElement.h"
#include "canvas/VerticalLayout.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace {

using Engine::Axis;
using Engine::ContentFitter;
using Engine::LayoutElement;
using Engine::SceneObject;
using Engine::The;
using Engine::Vector2;

// Needs a certain area: the narrower, the higher, like a text.
class Wrapping final : public Engine::Component, public Engine::LayoutSizes {
 public:
  Engine::LayoutSize SizeAlong(Axis axis) const override {
    if (axis == Axis::Horizontal) return {10, area / 10, 0};
    return {10, area / Object().Rect().Size().x, 0};
  }
  void SetArea(float newArea) {
    area = newArea;
    MarkTreeChanged();
  }

 private:
  float area = 1000;
};

class CountingLayout final : public Engine::VerticalLayout {
 public:
  int runs = 0;

 protected:
  void ArrangeVertically() override {
    ++runs;
    VerticalLayout::ArrangeVertically();
  }
};

class LayoutTest : public testing::Test {
 protected:
  static SceneObject& AddRect(SceneObject& parent, Vector2 size) {
    SceneObject& object = parent.AddChild("rect", SceneObject::Kind::Rect);
    object.Rect().SetSizeDelta(size);
    return object;
  }
  // Left, top, width and height of each child, seen from the parent's upper left corner.
  static std::string Places(const SceneObject& parent) {
    std::string places;
    const Engine::Rectangle around = parent.Rect().LocalRect();
    for (std::size_t i = 0; i < parent.ChildCount(); ++i) {
      const auto& rect = parent.Child(i).Rect();
      const Vector2 position = rect.LocalPosition().Flat();
      const Vector2 corner = position + Vector2{rect.LocalRect().min.x, rect.LocalRect().max.y};
      for (const float number :
           {corner.x - around.min.x, around.max.y - corner.y, rect.Size().x, rect.Size().y})
        places += std::to_string(std::lround(number)) + " ";
      places.back() = ',';
    }
    return places;
  }

  Engine::Application application{Engine::Options{.headless = true}};
  SceneObject& root = The<Engine::Scenes>().Active().AddObject("root", SceneObject::Kind::Rect);
  Engine::Layout& layout = The<Engine::Layout>();
};

TEST_F(LayoutTest, GroupsPlaceTheirChildren) {
  struct Child {
    Vector2 size;
    const char* wanted = nullptr;
  };
  struct Row {
    const char* type;
    const char* fields;
    std::vector<Child> children;
    const char* places;
  };
  const std::vector<Child> two{{{40, 20}}, {{60, 30}}};
  const std::vector<Child> seven(7, Child{{1, 1}});
  const std::vector<Child> wanting{{{0, 0}, R"({"minimumWidth": 20, "preferredWidth": 100})"},
                                   {{0, 0}, R"({"minimumWidth": 60, "preferredWidth": 100, "priority": 3})"}};
  // The places in a parent of 200 x 100.
  const Row rows[] = {
      {"HorizontalLayout", R"({"padding": {"left": 5, "top": 7}, "spacing": 10})", two,
       "5 7 40 20,55 7 60 30,"},
      {"HorizontalLayout", R"({"alignment": "LowerCenter", "spacing": 10})", two, "45 80 40 20,95 70 60 30,"},
      {"HorizontalLayout", R"({"alignment": "MiddleRight", "reversed": true})", two,
       "160 40 40 20,100 35 60 30,"},
      {"HorizontalLayout", R"({"expandsWidth": true})", two, "0 0 40 20,90 0 60 30,"},
      {"HorizontalLayout", R"({"expandsWidth": true, "controlsWidth": true, "controlsHeight": true,
                               "expandsHeight": true, "padding": {"left": 20, "bottom": 10}})",
       two, "20 0 90 90,110 0 90 90,"},
      // Each child gets half of the difference between its minimum and its preferred width.
      {"HorizontalLayout", R"({"controlsWidth": true, "padding": {"right": 60}})", wanting,
       "0 0 60 0,60 0 80 0,"},
      {"HorizontalLayout",
       R"({"controlsWidth": true})",
       {{{0, 9}, R"({"preferredWidth": 50})"},
        {{0, 9}, R"({"preferredWidth": 50, "flexibleWidth": 2})"},
        {{0, 9}, R"({"flexibleWidth": 3})"}},
       "0 0 50 9,50 0 90 9,140 0 60 9,"},
      {"VerticalLayout", R"({"spacing": 4, "reversed": true})", two, "0 34 40 20,0 0 60 30,"},
      {"VerticalLayout",
       "{}",
       {{{40, 20}}, {{7, 7}, R"({"ignoresLayout": true})"}, {{60, 30}}},
       "0 0 40 20,97 47 7 7,0 20 60 30,"},
      {"GridLayout",
       R"({"cellSize": [50, 20], "spacing": [25, 5], "alignment": "UpperCenter"})",
       {seven.begin(), seven.begin() + 4},
       "0 0 50 20,75 0 50 20,150 0 50 20,0 25 50 20,"},
      {"GridLayout", R"({"cellSize": [10, 10], "startAxis": "Vertical", "startCorner": "LowerRight",
                         "constraint": "FixedRows", "constraintCount": 3})",
       seven, "20 20 10 10,20 10 10 10,20 0 10 10,10 20 10 10,10 10 10 10,10 0 10 10,0 20 10 10,"},
  };
  for (const Row& row : rows) {
    SCOPED_TRACE(std::string(row.type) + row.fields);
    SceneObject& parent = AddRect(root, {200, 100});
    parent.SetActive(false);
    for (const Child& child : row.children) {
      SceneObject& object = AddRect(parent, child.size);
      if (!child.wanted) continue;
      Engine::ReadStrictly(Engine::Json::Parse(child.wanted), object.Add<LayoutElement>(), "element");
    }
    Engine::Component& group = parent.Add(Engine::TypeRegister<Engine::Component>::Get(row.type).make());
    Engine::ReadStrictly(Engine::Json::Parse(row.fields), group, "layout");
    parent.SetActive(true);
    layout.Update();
    EXPECT_EQ(Places(parent), row.places);
  }
}

// A list that is 100 wide and as high as its rows.
TEST_F(LayoutTest, EveryChangeIsFollowedAndNothingElseRuns) {
  SceneObject& around = AddRect(root, {100, 500});
  SceneObject& list = AddRect(around, {0, 0});
  list.Rect().SetAnchors({0, 0}, {1, 0});
  auto& group = list.Add<CountingLayout>();
  group.SetControlsChildren(true, true);
  group.SetExpandsChildren(true, false);
  auto& fitter = list.Add<ContentFitter>();
  fitter.SetVerticalFit(ContentFitter::Fit::Preferred);

  SceneObject& text = AddRect(list, {});
  auto& wrapping = text.Add<Wrapping>();
  SceneObject& row = AddRect(list, {});
  auto& element = row.Add<LayoutElement>();
  element.SetPreferredHeight(20);
  SceneObject* added = nullptr;

  struct Step {
    const char* name;
    std::function<void()> change;
    float height;
  };
  const Step steps[] = {
      {"first", [] {}, 30},
      {"text", [&] { wrapping.SetArea(5000); }, 70},
      {"wanted size", [&] { element.SetPreferredHeight(30); }, 80},
      {"width from above", [&] { around.Rect().SetWidth(50); }, 130},
      {"padding", [&] { group.SetPadding({.top = 5}); }, 135},
      {"spacing", [&] { group.SetSpacing(10); }, 145},
      {"child added", [&] { (added = &list.AddChild("new"))->Add<LayoutElement>().SetMinimumHeight(7); },
       162},
      {"component off", [&] { element.SetEnabled(false); }, 132},
      {"component on", [&] { element.SetEnabled(true); }, 162},
      {"child inactive", [&] { row.SetActive(false); }, 122},
      {"child active", [&] { row.SetActive(true); }, 162},
      {"child moved away", [&] { added->SetParent(&root); }, 145},
      {"component destroyed", [&] { Engine::Destroy(element); }, 115},
      {"component added", [&] { row.Add<LayoutElement>().SetPreferredHeight(1); }, 116},
      {"ignores", [&] { row.Get<LayoutElement>().SetIgnoresLayout(true); }, 105},
      {"own size set from outside", [&] { list.Rect().SetHeight(7); }, 105},
      {"child destroyed", [&] { Engine::Destroy(text); }, 5},
  };
  for (const Step& step : steps) {
    SCOPED_TRACE(step.name);
    step.change();
    layout.Update();
    EXPECT_FLOAT_EQ(list.Rect().Size().y, step.height);
    group.runs = 0;
    layout.Update();
    EXPECT_EQ(group.runs, 0) << "nothing had changed";
    The<Engine::Scenes>().DestroyMarked();
  }
}

TEST_F(LayoutTest, OrderOfSiblingsCountsAndMovedChildrenStayUntilLaidOutNow) {
  SceneObject& list = AddRect(root, {100, 100});
  list.Add<Engine::VerticalLayout>();
  AddRect(list, {10, 10});
  AddRect(list, {20, 20});
  layout.Update();
  EXPECT_EQ(Places(list), "0 0 10 10,0 10 20 20,");
  list.Child(1).SetAsFirstSibling();
  layout.Update();
  EXPECT_EQ(Places(list), "0 0 20 20,0 20 10 10,");

  list.Child(0).Rect().SetAnchoredPosition({60, -10});
  layout.Update();
  EXPECT_EQ(Places(list), "50 0 20 20,0 20 10 10,") << "a motion may move what a layout has placed";
  Engine::LayOutNow(list);
  EXPECT_EQ(Places(list), "0 0 20 20,0 20 10 10,");
}

TEST_F(LayoutTest, SizesOfNestedLayoutsAreFinalAfterOneStep) {
  // Two columns share the width. Each is as high as its text, and `outer` as high as the higher column.
  SceneObject& outer = AddRect(root, {200, 0});
  outer.SetActive(false);
  Engine::Component& columns =
      outer.Add(Engine::TypeRegister<Engine::Component>::Get("HorizontalLayout").make());
  Engine::ReadStrictly(
      Engine::Json::Parse(R"({"controlsWidth": true, "controlsHeight": true, "expandsWidth": true})"),
      columns, "columns");
  outer.Add<ContentFitter>().SetVerticalFit(ContentFitter::Fit::Preferred);
  for (const float area : {2000.0f, 9000.0f}) {
    SceneObject& column = AddRect(outer, {});
    column.Add<Engine::VerticalLayout>().SetControlsChildren(true, true);
    AddRect(column, {}).Add<Wrapping>().SetArea(area);
  }
  outer.SetActive(true);
  layout.Update();
  EXPECT_FLOAT_EQ(outer.Rect().Size().x, 200);
  const float width = outer.Child(1).Rect().Size().x;
  EXPECT_FLOAT_EQ(outer.Child(0).Rect().Size().x + width, 200);
  EXPECT_NEAR(outer.Rect().Size().y, 9000 / width, 0.01);
  EXPECT_NEAR(outer.Child(1).Child(0).Rect().Size().y, 9000 / width, 0.01);
}

TEST_F(LayoutTest, AspectIsKept) {
  using Mode = Engine::AspectFitter::Mode;
  struct Row {
    Mode mode;
    Vector2 size;
  };
  SceneObject& parent = AddRect(root, {200, 300});
  for (const Row& row : {Row{Mode::WidthControlsHeight, {50, 25}}, Row{Mode::HeightControlsWidth, {80, 40}},
                         Row{Mode::FitInParent, {200, 100}}, Row{Mode::EnvelopeParent, {600, 300}}}) {
    SceneObject& object = AddRect(parent, {50, 40});
    auto& fitter = object.Add<Engine::AspectFitter>();
    fitter.SetRatio(2);
    fitter.SetMode(row.mode);
    layout.Update();
    EXPECT_EQ(object.Rect().Size(), row.size) << Engine::NameOf(row.mode);
  }
}

}  // namespace
