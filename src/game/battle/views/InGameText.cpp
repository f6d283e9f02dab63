#include "game/battle/views/InGameText.h"

#include "application/Application.h"
#include "application/Random.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<InGameText> inGameTextType;

// So fast that the next number on the same side finds room below, however fast a hand taps.
constexpr float kFlight = 0.85f;
constexpr float kRise = 330;
constexpr float kStart = 30;
constexpr float kAside = 125;

}  // namespace

void InGameText::Show(std::string_view text, Engine::Color color, float scale, bool onRight) {
  label->SetText(text);
  label->SetColor(color);
  Object().SetActive(true);
  const float x = (onRight ? kAside : -kAside) + Engine::The<Engine::Random>().Decimal(-15, 15);
  Object().GetTransform().SetLocalPosition({x, kStart});
  Object().GetTransform().SetLocalScale(scale);
  Engine::Animate(*this)
      .MoveLocal(Object(), {x, kStart + kRise}, kFlight)
      .With(Engine::Ease::Linear)
      .Call([this] { Hide(); });
}

void InGameText::Hide() {
  Object().SetActive(false);
}

}  // namespace Quenvale::Emberfield::ECS
