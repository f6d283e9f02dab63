/*
 * Moves a bar between two levels and sets the texts beside it. Show remembers the share it aims at
 * in target, so repeated refreshes with the same numbers leave a running move alone.
 */
#include "game/screens/tower/PowerUpBar.h"

#include "motion/Motion.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

constexpr float kMoveTime = 0.5f;
constexpr float kFadeTime = 0.5f;

}  // namespace

void PowerUpBar::Show(const Engine::Component& owner, std::int32_t level, std::int32_t previous,
                      std::int32_t next) {
  // This also keeps the division below from a zero span.
  if (next <= previous) return ShowFull();
  // Level 15 between 10 and 20 gives 5 / 10 = 0.5; the casts keep the fraction.
  const float share = static_cast<float>(level - previous) / static_cast<float>(next - previous);
  if (share == target) return;
  target = share;
  Engine::Animate(owner).To(*slider, &Engine::Slider::Value, &Engine::Slider::SetValue, share, kMoveTime);
}

void PowerUpBar::ShowFull() {
  // Recorded too, so that a later Show with a share of 1 starts no move.
  target = 1;
  slider->SetValue(1);
}

void PowerUpBar::SetTexts(const std::string& nextLevel, const std::string& itsGain) {
  goal->SetText(nextLevel);
  gain->SetText(itsGain);
}

void PowerUpBar::LightUp(Engine::Text& description, const Model::ColorViewConfig& colors) {
  Engine::Animate(description)
      .Tint(description, colors.GetColor(Model::ColorType::Green), kFadeTime)
      .Tint(description, colors.GetColor(Model::ColorType::DarkWhite), kFadeTime);
}

void PowerUpBar::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, slider, sliderArea, goal, gain);
}

}  // namespace Quenvale::Emberfield::UI::Tower
