#include "game/screens/button/ButtonEffects.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "ui/vibration/VibrationFeature.h"

namespace Quenvale::Emberfield::UI::Button {
namespace {

const Engine::ComponentType<ButtonEffects> type;

}  // namespace

void ButtonEffects::OnStart() {
  auto* feature = GameCore::QVGC::Features()->FindFeature<GameCore::Features::Vibration::VibrationFeature>();
  const auto vibrate = [feature] { feature->MediumVibrate(); };
  if (IsPlayEffectNotAlways) {
    button->onPlayEffects.Add(*this, vibrate);
  } else {
    button->Clicked().Add(*this, [vibrate](auto&) { vibrate(); });
  }
}

void ButtonEffects::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, IsPlayEffectNotAlways);
}

}  // namespace Quenvale::Emberfield::UI::Button
