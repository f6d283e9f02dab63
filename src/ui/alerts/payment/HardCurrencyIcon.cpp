#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/widgets/SpritePackView.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// Lets the view beside it show the game's hard currency, which dialogs of the framework don't know.
class HardCurrencyIcon final : public Engine::Component {
 protected:
  void OnCreated() override {
    const auto* core = QVGC::Features()->FindFeature<CoreDefaults::CoreDefaultsFeature>();
    if (core) Object().Get<Views::SpritePackView>().SetSpritePack(core->HardCurrencyIconPack());
  }
};

const Engine::ComponentType<HardCurrencyIcon> hardCurrencyIconType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Alerts
