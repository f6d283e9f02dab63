#include "widgets/Selectable.h"

#include <algorithm>
#include <utility>

#include "canvas/CanvasGroup.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Engine {

void Selectable::SetInteractable(bool value) {
  interactable = value;
  if (IsRunning()) UpdateLook();
}

bool Selectable::TakesInput() const {
  return interactable && IsRunning() && CanvasGroup::On(Object()).interactable;
}

void Selectable::OnPointerDown(const PointerEvent&) {
  ++fingersDown;
  UpdateLook();
}

void Selectable::OnPointerUp(const PointerEvent&) {
  fingersDown = std::max(fingersDown - 1, 0);
  if (IsRunning()) UpdateLook();
}

void Selectable::OnPointerEnter(const PointerEvent&) {
  ++fingersOver;
  UpdateLook();
}

void Selectable::OnPointerExit(const PointerEvent&) {
  fingersOver = std::max(fingersOver - 1, 0);
  if (IsRunning()) UpdateLook();
}

void Selectable::OnCreated() {
  if (!target) target = Object().Find<Graphic>();
}

void Selectable::OnEnabled() {
  UpdateLook();
}

// Forgets all fingers, to look untouched when it is enabled again.
void Selectable::OnDisabled() {
  fingersDown = fingersOver = 0;
  if (look == Look::Normal) return;
  look = Look::Normal;
  ShowLook(look);
}

void Selectable::OnLateFrame() {
  const std::uint64_t revision = CanvasGroup::LockRevision();
  if (std::exchange(lockRevision, revision) != revision) UpdateLook();
}

void Selectable::UpdateLook() {
  Look wanted = Look::Normal;
  if (!TakesInput()) {
    wanted = Look::Disabled;
  } else if (fingersOver > 0) {
    wanted = fingersDown > 0 ? Look::Pressed : Look::Highlighted;
  }
  if (look == wanted) return;
  look = wanted;
  ShowLook(look);
}

void Selectable::ShowLook(Look newLook) {
  if (!target) return;
  const Style& style = StyleOf(newLook);
  target->SetColor(color.Show(color.Own(target->GetColor()) * style.tint));
  if (auto* image = dynamic_cast<Image*>(target.Find())) {
    const SpriteHandle own = sprite.Own(image->GetSprite());
    image->SetSprite(sprite.Show(style.sprite ? style.sprite : own));
  }
}

const Selectable::Style& Selectable::StyleOf(Look wanted) const {
  switch (wanted) {
    case Look::Highlighted:
      return highlighted;
    case Look::Pressed:
      return pressed;
    case Look::Disabled:
      return disabled;
    default:
      return normal;
  }
}

void Selectable::Style::Describe(Fields& field) {
  ENGINE_FIELDS(field, tint, sprite);
}

void Selectable::Describe(Fields& field) {
  ENGINE_FIELDS(field, interactable, target, highlighted, pressed, disabled);
}

}  // namespace Engine
