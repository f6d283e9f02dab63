#include "game/screens/shell/ListTopGradient.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI {
namespace {

const Engine::ComponentType<ListTopGradient> listTopGradientType;

constexpr float kTop = 0.95f;

}  // namespace

void ListTopGradient::OnCreated() {
  scrollRect->ValueChanged.Add(
      *this, [this](Engine::Vector2 position) { multiplierGradient->SetActive(position.y < kTop); });
}

void ListTopGradient::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, scrollRect, multiplierGradient);
}

}  // namespace Quenvale::Emberfield::UI
