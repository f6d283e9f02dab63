// A battle for a point of the map, won or lost by a button. It stays until the map is there again.

#include "application/Application.h"
#include "host/versus/HostVersus.h"
#include "scene/ComponentType.h"
#include "ui/screens/panels/CorePanel.h"
#include "widgets/Text.h"

namespace Host {
namespace {

class BattlePanel final : public Quenvale::GameCore::Features::Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, point, win, lose); }

  // The player has to win or lose first.
  bool CloseRequest() override { return false; }

 protected:
  void OnCreated() override {
    auto& versus = Engine::The<HostVersus>();
    point->SetText(versus.GetMapPointLocalization(versus.AttackedPoint()));
    win->Clicked.Add(*this, [this] { End(true); });
    lose->Clicked.Add(*this, [this] { End(false); });
  }

 private:
  void End(bool isWon) {
    win->SetInteractable(false);
    lose->SetInteractable(false);
    Engine::The<HostVersus>().EndBattle(isWon);
  }

  Engine::Ref<Engine::Text> point;
  Engine::Ref<Engine::Button> win;
  Engine::Ref<Engine::Button> lose;
};
const Engine::ComponentType<BattlePanel> battlePanelType;

}  // namespace
}  // namespace Host
