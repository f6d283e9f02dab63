#include "game/battle/views/InGameText.h"

#include "application/Application.h"
#include "application/Random.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::ECS {
namespace {

const Engine::ComponentType<InGameText> inGameTextType;

// It stays to be read, and makes room for the next ones.
constexpr float kStay = 0.5f;
constexpr float kRise = 170;

}  // namespace

void InGameText::Show(std::string_view text, Engine::Color color, float scale) {
  label->SetText(text);
  label->SetColor(color);
  Object().SetActive(true);
  Object().GetTransform().SetLocalPosition({});
  Object().GetTransform().SetLocalScale(scale);

  auto& random = Engine::The<Engine::Random>();
  const float x = random.Decimal(-120, 120);
  const auto y = static_cast<float>(random.Whole(50, 80));
  Engine::Animate(*this)
      .MoveLocal(Object(), {x, y}, random.Decimal(0.4f, 0.7f))
      .With(Engine::Ease::OutExpo)
      .MoveLocal(Object(), {x, y + kRise}, kStay)
      .With(Engine::Ease::InQuad)
      .Call([this] { Hide(); });
}

void InGameText::Hide() {
  Object().SetActive(false);
}

}  // namespace Quenvale::Emberfield::ECS
