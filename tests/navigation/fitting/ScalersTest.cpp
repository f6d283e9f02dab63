#include "canvas/CanvasScaler.h"
#include "data/Settings.h"
#include "navigation/fitting/Phone.h"
#include "navigation/fitting/atlases/UICache.h"
#include "navigation/fitting/scalers/OrthographicScaler.h"
#include "navigation/fitting/scales/ScaleSelectors.h"
#include "pictures/Camera.h"

namespace {

using namespace Quenvale::GameCore::Scaling;
using namespace Quenvale::Resolutor;

TEST(ScalersTest, ChooseTheScaleThatFitsTheScreen) {
  struct Row {
    int width, height;
    float canvas;  // a whole factor for the canvas
    float exact;   // as the safe-area scaler announces it
    Scale pictures;
  };
  for (const Row& row : {Row{640, 1136, 2, 2, Scale::x2}, Row{480, 800, 2, 2, Scale::x2},
                         Row{1080, 1920, 3, 3.375f, Scale::x3}, Row{2160, 3840, 6, 6.75f, Scale::x5}}) {
    const Phone phone(row.width, row.height);
    const auto& canvas = Phone::Build(R"({"rect": {}, "components": [
        {"Canvas": {}}, {"CanvasScaler": {}}, {"DpiCanvasScaler": {}}, {"CoreDpiCanvasScalerKey": {}},
        {"SafeAreaCanvasScaler": {}}, {"GameSimpleCanvasScalerKey": {}}]})");
    EXPECT_EQ(canvas.Get<Engine::CanvasScaler>().ScaleFactor(), row.canvas);
    EXPECT_EQ(UICache::TakeSelector("core")->CurrentScale(), row.canvas);
    EXPECT_EQ(UICache::TakeSelector("core")->GraphicScale(), row.pictures);
    EXPECT_EQ(UICache::TakeSelector("game")->CurrentScale(), row.exact);
    EXPECT_EQ(UICache::TakeSelector("game")->GraphicScale(), row.pictures);
  }
}

TEST(ScalersTest, ChooseByTheFirstRuleThatHolds) {
  const Phone phone(1080, 1920);
  const auto choose = [](const std::string& fields) {
    DpiBasedScaleSelector selector;
    Engine::ReadStrictly(Engine::Json::Parse(fields), selector, "selector");
    return selector.CurrentScale();
  };
  EXPECT_EQ(choose(R"({"rules": [{"dpiValue": 3, "rule": "GreatOrEqual", "scale": "x4"},
                                 {"dpiValue": 9, "rule": "Less", "scale": "x5"}]})"),
            Scale::x4);
  EXPECT_EQ(
      choose(R"({"referenceResolution": [540, 960], "rules": [{"dpiValue": 2, "rule": "Great", "scale": "x5"},
                                 {"dpiValue": 2, "rule": "Equal", "scale": "x3"}]})"),
      Scale::x3);
  EXPECT_EQ(choose("{}"), Scale::x2);
}

TEST(ScalersTest, LetTheCameraSeeWhatACanvasWouldShow) {
  const Phone phone(1600, 900);
  const auto& object = Phone::Build(R"({"transform": {}, "components": [{"Camera": {}}, {"OrthographicScaler":
      {"uiScaleMode": "ScaleWithScreenSize", "screenMatchMode": "Shrink", "referencePixelsPerUnit": 1}}]})");
  EXPECT_EQ(object.Get<Engine::Camera>().OrthographicSize(), 225);
  EXPECT_EQ(object.GetTransform().LocalPosition(), (Engine::Vector3{400, 225, 0}));
  EXPECT_EQ(object.Get<OrthographicScaler>().ScreenSize(), (Engine::Vector2{800, 450}));
}

TEST(ScalersTest, FollowWidthOrHeightByTheShapeOfTheScreen) {
  const Phone phone(1920, 1000);
  const auto& object = Phone::Build(R"({"rect": {}, "components": [
      {"Canvas": {}}, {"CanvasScaler": {"mode": "ScreenSize"}}, {"ScaleSetup": {}},
        {"ScalePreferences": {}}]})");
  EXPECT_EQ(object.Get<Engine::CanvasScaler>().WidthOrHeight(), 1);
}

}  // namespace
