#include "application/Application.h"
#include "data/Settings.h"
#include "frame/FrameLoop.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/Operation.h"
#include "scene/SceneObject.h"
#include "ui/localization/Localizator.h"
#include "widgets/Text.h"

namespace App {
namespace {

// Tells the player that another game already uses this data folder. The game's features never start here, so
// this component translates the texts itself.
class AlreadyRunning final : public Engine::Component {
 public:
  void Leave() { Engine::The<Engine::FrameLoop>().Quit(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, localizator); }

 private:
  void OnStart() override {
    for (const auto& text : Object().AllBelow<Engine::Text>()) {
      text->SetText(localizator->Get(text->GetText(), {}, {}, {}));
    }
  }

  Engine::Settings<Quenvale::GameCore::Features::Localization::Localizator> localizator;
};

// 100: starts after the components that translate texts. Without the game's features, these change nothing.
const Engine::ComponentType<AlreadyRunning> alreadyRunningType(100);
const Engine::Operation leave("Leave", &AlreadyRunning::Leave);

}  // namespace
}  // namespace App
