#include "motion/Motion.h"
#include "particles/ParticleGraphic.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/spin/RouletteController.h"
#include "sound/Sound.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore::Features::Roulette;

// Lets the player hear and feel the strip: each cell knocks at the pointer as it passes, and the one that
// wins jumps out in a shower of sparks.
class SpinFeedback final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, roulette, strip, pointer, sparks); }

 protected:
  void OnStart() override {
    roulette->SpinEnded.Add(*this, [this] { Celebrate(); });
  }

 private:
  void OnLateFrame() override {
    if (strip->Cells().empty()) return;
    const Cell* present = &strip->CentralCell();
    if (std::exchange(central, present) == present || !roulette->IsSpinning()) return;
    Engine::The<Engine::Sound>().Play("ui/wheel_tick");
    Engine::StopMotions(*this);
    pointer->GetTransform().SetLocalRotation({0, 0, 12});
    Engine::Animate(*this).InRealTime().Rotate(*pointer, 0, 0.2f).With(Engine::Ease::OutBack);
  }

  void Celebrate() {
    Engine::The<Engine::Sound>().Play("ui/prize");
    sparks->Play();
    Engine::SceneObject& winner = strip->CentralCell().Object();
    winner.SetAsLastSibling();
    Engine::Animate(*this).InRealTime().Scale(winner, 1.25f, 0.15f).Pause(0.15f).Scale(winner, 1, 0.25f);
  }

  Engine::Ref<RouletteController> roulette;
  Engine::Ref<RouletteInfiniteController> strip;
  Engine::Ref<Engine::SceneObject> pointer;
  Engine::Ref<Engine::ParticleGraphic> sparks;
  const Cell* central = nullptr;
};
const Engine::ComponentType<SpinFeedback> type;

}  // namespace
}  // namespace Host
