#include "clans/ui/chat/filter/DropdownView.h"

#include <utility>

#include "motion/Motion.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {

void DropdownView::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, dropdownButton, blockerButton, dropdownItem, root, containerRoot, container, divider,
                icon, openedStateColor, closedStateColor, fade, animationTime, easeType);
}

void DropdownView::OnCreated() {
  blockerButton->Clicked.Add(*this, [this] { CloseDropDown(); });
}

void DropdownView::OpenDropDown() {
  if (state != State::Closed) return;
  blockerButton->Object().SetActive(true);
  container->SetActive(true);
  container->SetParent(&blockerButton->Object());
  icon->SetColor(openedStateColor);
  FadeTo(State::Open);
}

void DropdownView::CloseDropDown() {
  if (state != State::Open) return;
  icon->SetColor(closedStateColor);
  FadeTo(State::Closed);
}

void DropdownView::FadeTo(State end) {
  state = State::Moving;
  Engine::Animate(*this)
      .InRealTime()
      .Fade(*fade, end == State::Open ? 1 : 0, animationTime)
      .With(easeType)
      .WhenDone([this, end] {
        state = end;
        if (end == State::Open) return;
        container->SetActive(false);
        container->SetParent(containerRoot.Find());
        blockerButton->Object().SetActive(false);
      });
}

CustomDropdownItem& DropdownView::AddItem(std::int32_t id, const std::string& text, bool isRadio) {
  auto& item = dropdownItem.Create(*root).Get<CustomDropdownItem>();
  item.SetData(GameCore::Features::Localization::TheTexts().Get(text), isRadio, id);
  return item;
}

void DropdownView::AddDivider() {
  lastDivider = divider.Create(*root);
}

void DropdownView::HideLastDivider() {
  if (lastDivider) lastDivider->SetActive(false);
}

}  // namespace Quenvale::Clans
