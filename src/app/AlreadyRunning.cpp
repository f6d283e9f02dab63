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

// The window of a second game on one data folder: it says why there is none, and goes. The features of the
// game never start here, so it finds the texts below it by itself.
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

// After all others: texts that follow the game's language find none here, and are still keys.
const Engine::ComponentType<AlreadyRunning> alreadyRunningType(100);
const Engine::Operation leave("Leave", &AlreadyRunning::Leave);

}  // namespace
}  // namespace App
