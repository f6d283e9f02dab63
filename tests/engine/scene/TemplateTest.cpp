/*
 * Checks how templates and scenes are built from JSON files: use of other templates, names that
 * refer to objects, settings, and the errors reported. TemplateTest writes its files into a
 * temporary folder that serves as the asset folder, and Create builds a template below the root of
 * the active scene. The small components record what they were given, so that a test can tell
 * where a reference led and what was set at which time.
 */
#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

#include "application/Application.h"
#include "data/Settings.h"
#include "frame/FrameLoop.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

namespace {

using Engine::Ref;
using Engine::SceneObject;
using Engine::The;

class TestPrices final : public Engine::SettingsObject {
 public:
  int first = 0;
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, first); }
};
const Engine::SettingsType<TestPrices> prices;

class TestLabel final : public Engine::Component {
 public:
  std::string text;
  // Keeps the text as it was in OnCreated, which tells whether fields are set before that hook.
  std::string textWhenCreated;
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, text); }

 protected:
  void OnCreated() override { textWhenCreated = text; }
};
const Engine::ComponentType<TestLabel> label;

// Has one field for each kind of reference: title must lead somewhere, note may stay empty, icons
// point to objects, and prices names a settings file.
class TestRow final : public Engine::Component {
 public:
  Ref<TestLabel> title;
  Engine::OptionalRef<TestLabel> note;
  std::vector<Ref<SceneObject>> icons;
  Engine::Settings<TestPrices> prices;
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, title, note, icons, prices); }
};
const Engine::ComponentType<TestRow> row;

class TemplateTest : public testing::Test {
 protected:
  // The application is already built when these files are written; they are read when a test asks
  // for them.
  TemplateTest() {
    Write("settings/prices.json", R"({"TestPrices": {"first": 7}})");
    Write("templates/button.json", R"({"name": "Button", "rect": {"size": [40, 20]},
        "components": [{"TestRow": {"title": "Text"}}],
        "children": [{"name": "Text", "components": [{"TestLabel": {"text": "plain"}}]}]})");
  }
  ~TemplateTest() override { std::filesystem::remove_all(folder); }

  void Write(const std::string& file, const std::string& text) {
    std::filesystem::create_directories((folder / file).parent_path());
    // The stream is closed at the end of the statement, so the file is complete before anything
    // reads it.
    std::ofstream(folder / file) << text;
  }
  SceneObject& Create(const std::string& name) {
    return Engine::Template(name).Create(The<Engine::Scenes>().Active().Root());
  }

  // Has to stay above application, which takes it as its asset folder when it is built.
  const std::filesystem::path folder = std::filesystem::path(testing::TempDir()) / "template_test";
  Engine::Application application{Engine::Options{.headless = true, .assetFolder = folder}};
};

TEST_F(TemplateTest, UsesAnotherTemplateAndChangesIt) {
  // In "set", the part before the colon is a path and an empty one means the root of the template.
  // There are two objects named "Badge" on purpose: one under "Text", the other directly under the
  // root.
  Write("templates/tab.json", R"({"name": "Tab", "use": "button",
      "set": {"Text:TestLabel.text": "shop", ":Rect.size": [96, 96], ":TestRow.icons": ["Badge", ""]},
      "children": [{"name": "Badge", "under": "Text", "active": false},
                   {"name": "Badge", "use": "button", "set": {":TestRow.prices": "prices"}}]})");
  SceneObject& tab = Create("tab");
  TestRow& outer = tab.Get<TestRow>();
  EXPECT_EQ(tab.Name(), "Tab");
  EXPECT_EQ(outer.title->textWhenCreated, "shop") << "all fields are set before the first OnCreated";
  EXPECT_EQ(tab.Rect().Size(), (Engine::Vector2{96, 96}));
  // "Badge" is the whole path of the child of the root, so that one wins over the one under
  // "Text". An empty name is the root itself.
  EXPECT_EQ(outer.icons.at(0), &tab.GetPath("Badge"));
  EXPECT_EQ(outer.icons.at(1), &tab);

  TestRow& inner = tab.GetPath("Badge").Get<TestRow>();
  // Inside the inner button "Text" means its own child, not the "Text" of the tab.
  EXPECT_EQ(inner.title->Object().Path(), "Tab/Badge/Text")
      << "references start at the root of their own file";
  EXPECT_EQ(inner.prices->first, 7);
  EXPECT_FALSE(tab.GetPath("Text/Badge").IsActive());
}

TEST_F(TemplateTest, NamesAnObjectByAsMuchOfItsPathAsOnlyItHas) {
  Write("templates/window.json",
        R"({"name": "Window", "active": false, "rect": {}, "children": [{"name": "Panel", "children": [
      {"name": "Title", "components": [{"TestLabel": {}}]}, {"name": "List"}]}]})");
  // "List" and "Title" are found below "Panel" by the end of their paths. "Text" ends two paths,
  // but for one of them it is the whole path.
  Write("templates/shop.json", R"({"name": "Shop", "use": "window", "set": {"Title:TestLabel.text": "shop"},
      "components": [{"TestRow": {"title": "First/Text", "icons": ["Panel/List", "Close", "Text"]}}],
      "children": [{"name": "First", "under": "List", "use": "button"},
                   {"name": "List", "under": "List"},
                   {"name": "Close", "under": "Panel"},
                   {"name": "Text"}]})");
  SceneObject& shop = Create("shop");
  EXPECT_FALSE(shop.IsActive()) << "nor is the template that it uses";
  shop.SetActive(true);
  const TestRow& row = shop.Get<TestRow>();
  EXPECT_EQ(shop.GetPath("Panel/Title").Get<TestLabel>().text, "shop");
  // "First/Text" is enough to find it, since no other path ends that way.
  EXPECT_EQ(row.title->Object().Path(), "Shop/Panel/List/First/Text");
  EXPECT_EQ(row.icons.at(0)->Path(), "Shop/Panel/List");
  EXPECT_EQ(row.icons.at(1)->Path(), "Shop/Panel/Close");
  EXPECT_EQ(row.icons.at(2)->Path(), "Shop/Text") << "a whole path is never in doubt";

  // Here both "Text" objects sit below a button and neither has it as its whole path, so the error
  // has to name both.
  Write("templates/vague.json", R"({"name": "Vague", "use": "window",
      "components": [{"TestRow": {"title": "Text"}}],
      "children": [{"name": "Yes", "use": "button", "under": "List"}, {"name": "No", "use": "button"}]})");
  try {
    Create("vague");
    FAIL() << "it should not have been built";
  } catch (const std::exception& error) {
    EXPECT_NE(
        std::string(error.what()).find(R"("Text" may be "Vague/Panel/List/Yes/Text" or "Vague/No/Text")"),
        std::string::npos)
        << error.what();
  }
}

TEST_F(TemplateTest, NamesReferencesThatLeadNowhereOnceItIsWhole) {
  // The title is left open here. The list sets it, so the check has to wait until the outermost
  // template is complete.
  Write("templates/row.json", R"({"name": "Row", "rect": {}, "components": [{"TestRow": {}}]})");
  Write("templates/list.json", R"({"name": "List", "rect": {}, "children": [{"name": "Full", "use": "row",
      "set": {":TestRow.title": "Text"}, "children": [{"name": "Text", "components": [{"TestLabel": {}}]}]}]})");
  EXPECT_NO_THROW(Create("list")) << "it says what the row leaves open";
  try {
    Create("row");
    FAIL() << "it should not have been built";
  } catch (const std::exception& error) {
    // The whole message is compared, so the empty note, icons and prices must not be reported
    // along with the title.
    EXPECT_STREQ(error.what(), ("templates/row.json: Row:" + Engine::ReadableName(typeid(TestRow)) +
                                ": title: leads nowhere, and is no OptionalRef")
                                   .c_str());
  }
}

TEST_F(TemplateTest, NamesEveryProblemWithItsPlace) {
  Write("settings/broken.json", R"({"TestPrices": {"first": "7"}})");
  // All the mistakes sit in one file, and a single exception has to name every one of them, so
  // that they can be mended in one go.
  Write("templates/bad.json", R"({"name": "Bad", "use": "button", "sett": 1,
      "set": {"Text:TestLabel.text": 5, "Icon:TestLabel.text": "x"},
      "components": [{"TestRow": {"title": "Nowhere", "prices": "broken", "color": "red"}}, {"Unknown": {}}]})");
  try {
    Create("bad");
    FAIL() << "it should not have been built";
  } catch (const std::exception& error) {
    for (const char* problem :
         {"has no \"sett\"", "text: is a number, but should be a text", "nothing at \"Icon\"",
          "nothing at \"Nowhere\"", "settings/broken.json: first: is a text", "has no field \"color\"",
          "no Engine.Component \"Unknown\"", "templates/bad.json: "}) {
      EXPECT_NE(std::string(error.what()).find(problem), std::string::npos) << problem << "\nin\n"
                                                                            << error.what();
    }
  }
  // Destroyed objects stay until the end of a frame, so one has to pass before the children are
  // counted.
  The<Engine::FrameLoop>().Frame();
  EXPECT_EQ(The<Engine::Scenes>().Active().Root().ChildCount(), 0u) << "nothing half made stays";
}

TEST_F(TemplateTest, ASceneTakesThePlaceOfTheOneBefore) {
  Write("scenes/main.json", R"({"objects": [{"name": "Canvas", "use": "button"}]})");
  Create("button").SurviveSceneLoads();
  The<Engine::Scenes>().Active().AddObject("old");
  // Load is a task that runs on by itself, and the single frame after it is enough to finish the
  // change of scenes.
  Engine::Detach(The<Engine::Scenes>().Load("main"));
  The<Engine::FrameLoop>().Frame();
  EXPECT_EQ(The<Engine::Scenes>().Active().Name(), "main");
  // The scene object calls itself "Canvas" but brings along the "Text" of the button it uses.
  EXPECT_NE(The<Engine::Scenes>().FindPath("Canvas/Text"), nullptr);
  // The button made before was told to survive, and is still found from Scenes although the active
  // scene is another.
  EXPECT_NE(The<Engine::Scenes>().FindPath("Button"), nullptr);
  EXPECT_EQ(The<Engine::Scenes>().FindPath("old"), nullptr);
}

}  // namespace
