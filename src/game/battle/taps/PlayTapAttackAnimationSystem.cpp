#include "entities/World.h"
#include "game/battle/components/Taps.h"
#include "game/battle/components/Towers.h"
#include "game/battle/views/ITapModuleController.h"
#include "game/battle/world/SystemBuilder.h"

namespace Quenvale::Emberfield::ECS {
namespace {

class PlayTapAttackAnimationSystem final : public Engine::System {
 public:
  void Run(Engine::World& world) override {
    for (std::size_t taps = world.Filter<Tap>().Count(); taps > 0; --taps) {
      world.Filter<TapModule>().Each(
          [](Engine::Entity, TapModule& tapModule) { tapModule.Provider->PlayAttackAnimation(); });
    }
  }
};

const SystemBuilder playTapAttackAnimationSystemBuilder = SystemBuilder::For<PlayTapAttackAnimationSystem>();

}  // namespace
}  // namespace Quenvale::Emberfield::ECS
