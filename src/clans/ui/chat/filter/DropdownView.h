#pragma once

#include <cstdint>
#include <string>

#include "canvas/CanvasGroup.h"
#include "clans/ui/chat/filter/CustomDropdownItem.h"
#include "motion/Ease.h"
#include "scene/Color.h"
#include "scene/Template.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// A small list that fades in over the chat, with the button that opens it. A fade can't be interrupted.
class DropdownView : public Engine::Component {
 public:
  void OpenDropDown();
  void CloseDropDown();

  // `text` is the text itself, or its key.
  CustomDropdownItem& AddItem(std::int32_t id, const std::string& text, bool isRadio);
  void AddDivider();
  void HideLastDivider();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  Engine::Ref<Engine::Button> dropdownButton;

 private:
  enum class State { Closed, Moving, Open };

  void FadeTo(State end);

  Engine::Ref<Engine::Button> blockerButton;  // lies behind the open list, over all else; closes it
  Engine::Template dropdownItem;
  Engine::Ref<Engine::SceneObject> root;           // of rows and dividers
  Engine::Ref<Engine::SceneObject> containerRoot;  // parent of the closed list
  Engine::Ref<Engine::SceneObject> container;      // the list
  Engine::Template divider;
  Engine::Ref<Engine::Image> icon;  // of the opening button
  Engine::Color openedStateColor;
  Engine::Color closedStateColor;
  Engine::Ref<Engine::CanvasGroup> fade;
  float animationTime = 0.2f;
  Engine::Ease easeType = Engine::Ease::OutQuad;
  Engine::Ref<Engine::SceneObject> lastDivider;
  State state = State::Closed;
};

}  // namespace Quenvale::Clans
