#include "game/screens/forge/ForgeEffect.h"

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Forge {
namespace {

const Engine::ComponentType<ForgeEffect> forgeEffectType;

constexpr const char* kStrike = "strike";
constexpr const char* kIdle = "idle";

}  // namespace

void ForgeEffect::Play() {
  Object().SetActive(true);
  forge->Play(0, kStrike);
  forge->Queue(0, kIdle, true);
  Engine::After(*this, forge->AnimationLength(kStrike), [this] {
    Finished.Raise();
    Object().SetActive(false);
  });
}

bool ForgeEffect::IsPlaying() const {
  return Object().ActiveSelf();
}

void ForgeEffect::OnDisabled() {
  Engine::StopMotions(*this);
  Object().SetActive(false);
}

}  // namespace Quenvale::Emberfield::UI::Forge
