#include "ui/widgets/ToggledItem.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Views {
namespace {

const Engine::ComponentType<ToggledItem> toggledItemType;

}  // namespace

void ToggledItem::OnCreated() {
  item->SetActive(GetActivity());
  toggle->ValueChanged.Add(*this, [this](bool) { ShowActivity(); });
}

void ToggledItem::SetActivity(bool isActive) {
  toggle->SetIsOn(isActive != isInverse);
  ShowActivity();
}

void ToggledItem::ShowActivity() {
  item->SetActive(GetActivity());
  OnValueChanged.Raise(GetActivity());
}

void ToggledItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, toggle, item, isInverse);
}

}  // namespace Quenvale::GameCore::Views
