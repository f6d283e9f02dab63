#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A row in one of the chat's small lists: a checkbox, or one of several radio buttons.
class CustomDropdownItem final : public Engine::Component {
 public:
  Engine::Event<std::int32_t> OnClicked;

  std::int32_t Id() const { return id; }
  void SetData(const std::string& text, bool isRadio, std::int32_t newId);
  void SetButtonActive(bool isActive);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Ref<Engine::Text> optionText;
  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::SceneObject> radioButtonObject;
  Engine::Ref<Engine::SceneObject> boxButtonObject;
  std::vector<Engine::Ref<Engine::SceneObject>> checkObjects;
  std::int32_t id = 0;
  bool radioButton = false;
  bool isOn = false;  // makes a radio button ignore clicks
};

}  // namespace Quenvale::Clans
