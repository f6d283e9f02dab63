#include <gtest/gtest.h>

#include "backend/VORNFilesFeature.h"
#include "core/host/QVGCInstance.h"
#include "scene/Scenes.h"
#include "ui/localization/LocalizationController.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/localization/TextFolder.h"

namespace {

using namespace Quenvale::GameCore;
using Features::Localization::LanguageName;
using Features::Localization::LocalizationController;
using Features::Localization::LocalizationFeature;
using Features::Localization::LocalizationFeatureConfig;
using Features::Localization::LocalizationFeatureExtensions;
using enum Features::Localization::Modificator;

class LocalizationFeatureTest : public testing::Test {
 protected:
  LocalizationFeatureTest() {
    std::vector<std::unique_ptr<Feature>> features;
    features.push_back(std::make_unique<LocalizationFeature>(config));
    features.push_back(std::make_unique<Features::VORNFiles::VORNFilesFeature>(filesConfig));
    core.features = std::make_unique<FeatureStorage>(std::move(features));
  }

  TextFolder texts{{{"core/en.json", R"({"YES": "Yes", "OF": "{[0]} of {[1]} {[2]}",
                                         "DAYS": {"one": "a day", "other": "{[0]} days"}})"},
                    {"core/ru.json", R"({"YES": "Да"})"}}};
  Engine::Application application{texts.Options()};
  std::unique_ptr<Quenvale::Localization::PackageLocalizator> localizator = MakeLocalizator();
  LocalizationFeatureConfig config{.localizator = *localizator};
  Features::VORNFiles::VORNFilesFeatureConfig filesConfig;
  QVGCInstance& core = Engine::The<QVGCInstance>();
};

TEST_F(LocalizationFeatureTest, TakesParametersBeforeAndAfterTheModificator) {
  const LocalizationFeature feature(config);
  EXPECT_EQ(feature.Get("YES"), "Yes");
  EXPECT_EQ(feature.Get("YES", ToUpper, LanguageName{"Russian"}), "ДА");
  EXPECT_EQ(feature.Get("DAYS", 1), "a day");
  EXPECT_EQ(feature.Get("DAYS", std::int64_t{-5}, ToUpper), "-5 DAYS");
  EXPECT_EQ(feature.Get("OF", 3, 10, "apples"), "3 of 10 apples");
  EXPECT_EQ(feature.Get("OF", ToUpper, 3, "ten", std::string("apples")), "3 OF TEN APPLES");
}

TEST_F(LocalizationFeatureTest, GivesTheKeyWithoutABackEnd) {
  const LocalizationFeatureConfig empty;
  const LocalizationFeature feature(empty);
  EXPECT_EQ(feature.Get("Some_Key", ToUpper), "Some_Key");
  EXPECT_EQ(feature.Get("X_{[0]}", 5), "X_{[0]}");
  EXPECT_FALSE(feature.HasTranslation("YES"));
  EXPECT_EQ(feature.AvailableSystemLanguage(), "");
}

TEST_F(LocalizationFeatureTest, StartsWhateverItsParametersSay) {
  for (const std::string parameters : {"", "[1]", R"({"update_on_startup": true, "update_frequency": "often",
                       "regions_where_show_change_localization_on_start": ["br"]})"}) {
    texts.Write("parameters/localization_defaults.json", parameters);
    LocalizationFeature feature(config);
    bool started = false;
    feature.Initialize({}, *core.features, [&] { started = true; }, {});
    EXPECT_TRUE(started && feature.InitState() == InitializeState::Initialized) << parameters;
    EXPECT_EQ(feature.IsChangeLanguageRequiredOnStartup("br"), parameters.size() > 3);
    EXPECT_FALSE(feature.IsChangeLanguageRequiredOnStartup("BR"));

    // A player who has seen the choice is not asked again in later runs.
    feature.SetChangeLanguageWasShowed(true);
    const Engine::Json saved = feature.GenerateSaveData();
    feature.SaveNotFound();
    EXPECT_FALSE(feature.ChangeLanguageWasShowed());
    feature.PrepareFromSave(saved);
    EXPECT_FALSE(feature.IsChangeLanguageRequiredOnStartup("br"));
  }
}

TEST_F(LocalizationFeatureTest, EveryTextOnTheScreenFollowsTheLanguage) {
  auto& scene = Engine::The<Engine::Scenes>().Active();
  Engine::SceneObject& object = scene.AddObject("text", Engine::SceneObject::Kind::Rect);
  object.SetActive(false);
  auto& text = object.Add<Engine::Text>();
  text.SetText("YES");
  object.Add<LocalizationController>();
  object.SetActive(true);
  EXPECT_EQ(text.GetText(), "Yes");

  auto* feature = LocalizationFeatureExtensions::Localization(*core.features);
  feature->SetCurrentLanguageCode("ru");
  EXPECT_EQ(text.GetText(), "Да");

  Destroy(object);
  feature->SetCurrentLanguageCode("en");
  EXPECT_EQ(text.GetText(), "Да");
}

}  // namespace
