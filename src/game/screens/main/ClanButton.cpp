#include "core/host/QVGC.h"
#include "game/battle/input/InputHandler.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

using GameCore::Features::Screens::ScreensFeature;

// Leads to the clans. A game without them has no such button.
class ClanButton final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, button); }

 protected:
  void OnStart() override {
    auto* screens = GameCore::QVGC::Features()->FindFeature<ScreensFeature>();
    if (!screens ||
        !screens->CoreScreensSystem().FindPanels(GameCore::Features::Screens::ScreenType::Clans)) {
      return Object().SetActive(false);
    }
    button->Clicked().Add(*this, [screens](auto&) { screens->OpenClans(); });
  }

 private:
  Engine::Ref<InputHandler> button;
};

const Engine::ComponentType<ClanButton> clanButtonType;

}  // namespace
}  // namespace Quenvale::Emberfield::UI::Main
