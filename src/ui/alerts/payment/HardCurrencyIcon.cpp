#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/widgets/SpritePackView.h"

namespace Quenvale::GameCore::Features::Alerts {
namespace {

// Shows the icon of the game's hard currency in the SpritePackView on its object: the framework's templates
// don't know it.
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
