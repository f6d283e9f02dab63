#include "clans/ui/chat/filter/CustomDropdownItem.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<CustomDropdownItem> customDropdownItemType;

}  // namespace

void CustomDropdownItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, optionText, button, radioButtonObject, boxButtonObject, checkObjects, isOn);
}

void CustomDropdownItem::OnCreated() {
  button->Clicked.Add(*this, [this] {
    if (!radioButton || !isOn) OnClicked.Raise(id);
  });
}

void CustomDropdownItem::SetData(const std::string& text, bool isRadio, std::int32_t newId) {
  optionText->SetText(text);
  radioButton = isRadio;
  id = newId;
  radioButtonObject->SetActive(isRadio);
  boxButtonObject->SetActive(!isRadio);
}

void CustomDropdownItem::SetButtonActive(bool isActive) {
  for (const auto& object : checkObjects) object->SetActive(isActive);
}

}  // namespace Quenvale::Clans
