#include <fmt/format.h>
#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "frame/FrameLoop.h"
#include "input/Input.h"
#include "particles/ParticleSystem.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "script/Script.h"
#include "skeletons/SkeletonPlayer.h"
#include "widgets/Button.h"
#include "widgets/Dropdown.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"
#include "widgets/TextInput.h"
#include "widgets/Toggle.h"

namespace {

using Engine::Ref;
using Engine::The;

// A screen with a bit of everything, which says what was done to it.
class Demo final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, status, greet, march, speed, language, name, row, rows, imp, sparks);
  }

 protected:
  void OnCreated() override {
    greet->Clicked.Add(*this, &Demo::Greet);
    march->ValueChanged.Add(*this, [this](bool on) { Say(on ? "Marching" : "Standing"); });
    speed->ValueChanged.Add(*this, [this](float value) {
      imp->SetTimeScale(value);
      Say(fmt::format("Speed {:.1f}", value));
    });
    language->ValueChanged.Add(
        *this, [this](int value) { Say("Speaks " + language->Options()[std::size_t(value)].text); });
    The<Engine::Input>().Back.Add(*this, [this] { Say("Back"); });
    for (int i = 1; i <= 30; ++i) AddRow(fmt::format("Row {}", i));
  }

 private:
  void Say(const std::string& what) { status->SetText(what); }
  void Greet() {
    Say(fmt::format("Hello, {}!", name->GetText().empty() ? "nobody" : name->GetText()));
    imp->Play(0, "attack");
    imp->Queue(0, "idle", true);
    sparks->Play();
  }
  void AddRow(const std::string& title) {
    Engine::SceneObject& added = row.Create(*rows);
    added.SetName(title);
    added.GetBelow<Engine::Text>().SetText(title);
    added.Get<Engine::Button>().Clicked.Add(*this, [this, title] { Say(title + " is chosen"); });
  }

  Ref<Engine::Text> status;
  Ref<Engine::Button> greet;
  Ref<Engine::Toggle> march;
  Ref<Engine::Slider> speed;
  Ref<Engine::Dropdown> language;
  Ref<Engine::TextInput> name;
  Engine::Template row;
  Ref<Engine::SceneObject> rows;
  Ref<Engine::SkeletonPlayer> imp;
  Ref<Engine::ParticleSystem> sparks;
};
const Engine::ComponentType<Demo> type;

TEST(DemoTest, AScriptPlaysAScreenWithABitOfEverything) {
  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS, .seed = 1}};
  Engine::Detach(The<Engine::Scenes>().Load("demo"));
  Engine::Script script;
  Engine::Detach(script.Play(TEST_ASSETS "/demo.script"));
  The<Engine::FrameLoop>().Run();
  EXPECT_EQ(The<Engine::FrameLoop>().ExitStatus(), 0);
}

}  // namespace
