#include "game/battle/views/InGameText.h"

#include <algorithm>

#include "application/Application.h"
#include "application/Random.h"
#include "motion/Motion.h"
#include "pictures/Camera.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<InGameText> inGameTextType;

// Short, so that the next number on the same side finds room below this one.
constexpr float kFlight = 0.85f;
constexpr float kRise = 330;
constexpr float kStart = 30;
constexpr float kAside = 125;
constexpr float kMargin = 30;  // to the screen's edge

}  // namespace

void InGameText::Show(std::string_view text, Engine::Color color, float scale, bool onRight) {
  label->SetText(text);
  label->SetColor(color);
  Object().SetActive(true);
  const float x = (onRight ? kAside : -kAside) + Engine::The<Engine::Random>().Decimal(-15, 15);
  Engine::Transform& place = Object().GetTransform();
  place.SetLocalPosition({x, kStart});
  place.SetLocalScale(scale);
  place.SetPosition(place.Position() - Engine::Vector3{Overhang(), 0, 0});
  Engine::Animate(*this)
      .MoveLocal(Object(), {place.LocalPosition().x, kStart + kRise}, kFlight)
      .With(Engine::Ease::Linear)
      .Call([this] { Hide(); });
}

// How far a big number would reach beyond the right edge of the screen.
float InGameText::Overhang() const {
  const auto camera = Engine::Camera::Main();
  if (!camera) return 0;
  const float end = Object().GetTransform().ToWorld({label->Width() / 2, 0}).x;
  return std::max(end + kMargin - camera->View().max.x, 0.0f);
}

void InGameText::Hide() {
  Object().SetActive(false);
}

}  // namespace Quenvale::Emberfield::ECS
