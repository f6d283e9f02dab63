#include "game/screens/button/ButtonEffects.h"

#include "canvas/CanvasGroup.h"
#include "core/host/QVGC.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "ui/vibration/VibrationFeature.h"

namespace Quenvale::Emberfield::UI::Button {
namespace {

const Engine::ComponentType<ButtonEffects> buttonEffectsType;

constexpr float kLargest = 1.08f;
constexpr float kFlashTime = 0.5f;

}  // namespace

void ButtonEffects::OnStart() {
  auto* feature = GameCore::QVGC::Features()->FindFeature<GameCore::Features::Vibration::VibrationFeature>();
  const auto vibrate = [feature] { feature->MediumVibrate(); };
  if (IsPlayEffectNotAlways) {
    button->onPlayEffects.Add(*this, [this, vibrate] {
      vibrate();
      Celebrate();
    });
  } else {
    button->Clicked().Add(*this, [vibrate](auto&) { vibrate(); });
  }
}

void ButtonEffects::Celebrate() {
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .Scale(button->Object(), kLargest, 0.07f)
      .Scale(button->Object(), 1, 0.2f)
      .With(Engine::Ease::OutBack);

  auto& flash = Engine::Template("game/PurchaseFlash").Create(button->Object()).Get<Engine::CanvasGroup>();
  Engine::Animate(flash).Fade(flash, 0, kFlashTime).Call([&flash] { Engine::Destroy(flash.Object()); });
}

void ButtonEffects::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, IsPlayEffectNotAlways);
}

}  // namespace Quenvale::Emberfield::UI::Button
