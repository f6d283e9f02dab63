/*
 * Keeps the buttons above the pages in step with the number of pages and the keyboard, and passes
 * drags on to the top page. Inject must come first, because the buttons and the drags rely on the
 * controller it stores.
 */
#include "ui/fragments/FragmentControls.h"

#include "application/Application.h"
#include "input/Input.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/fragments/FragmentsController.h"
#include "ui/fragments/GroupFading.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {
namespace {

const Engine::ComponentType<FragmentControls> fragmentControlsType;

}  // namespace

void FragmentControls::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, closeButton, backButton, closeKeyboardButton, background, opaqueAlpha, canvasGroup);
}

void FragmentControls::Inject(FragmentsController& fragments) {
  controller = fragments;
  canvasGroup->SetAlpha(0);
  fragments.FragmentsCountChanged.Add(*this, [this](std::int32_t) { CheckButtons(); });
  closeButton->Clicked.Add(*this, [this] { controller->CloseAll(); });
  backButton->Clicked.Add(*this, [this] { controller->BackRequest(); });
  closeKeyboardButton->Clicked.Add(*this, [] { Engine::The<Engine::Input>().SetFocus(nullptr); });
  // The event only reports later changes, so the first state is set here.
  CheckButtons();
}

void FragmentControls::Show() {
  GroupFading::FadeIn(*canvasGroup);
  SetDefaultMode();
}

void FragmentControls::Hide() {
  GroupFading::FadeOut(*canvasGroup);
}

void FragmentControls::OnFrame() {
  const bool isWriting = Engine::The<Engine::Input>().KeyboardHeight() > 0;
  // Equal values mean that the mode is out of date. Setting it only then matters, because
  // CheckButtons hides the back button and would do so in each frame. A mode set by hand that
  // doesn't fit the keyboard is undone here too.
  if (isWriting == defaultMode) SetMode(!isWriting);
}

void FragmentControls::SetMode(bool isDefault) {
  defaultMode = isDefault;
  CheckButtons();
}

void FragmentControls::CheckButtons() {
  closeButton->SetInteractable(defaultMode && controller->FragmentsCount() > 0);
  closeKeyboardButton->Object().SetActive(!defaultMode);
  SetBackButtonActive(false);
}

void FragmentControls::SetButtonsActive(bool active) {
  // Asks neither for the mode nor for the number of pages; the next CheckButtons does.
  closeButton->SetInteractable(active);
  SetBackButtonActive(active);
}

void FragmentControls::SetBackButtonActive(bool active) {
  backButton->SetInteractable(active);
  backButton->Object().SetActive(active);
}

void FragmentControls::SetOpaqueBackground() {
  background->SetColor(background->GetColor().WithAlpha(opaqueAlpha));
}

void FragmentControls::OnBeginDrag(const Engine::PointerEvent&) {
  // Remembered so that a page opened during the drag doesn't start to move under the finger.
  dragged = controller->CurrentFragment();
}

void FragmentControls::OnDrag(const Engine::PointerEvent& event) {
  if (dragged && dragged == controller->CurrentFragment()) dragged->OnDrag(WayToTheRight(event));
}

// The page slides back if another one has covered it by now.
void FragmentControls::OnEndDrag(const Engine::PointerEvent& event) {
  const bool isOnTop = dragged == controller->CurrentFragment();
  // A way of 0 is never far enough to close. A page that has left is skipped, or it would slide
  // back in.
  if (dragged && !dragged->Disposed()) dragged->OnEndDrag(isOnTop ? WayToTheRight(event) : 0);
  dragged = {};
}

// In the units in which the pages are measured, so that the page keeps to the finger.
float FragmentControls::WayToTheRight(const Engine::PointerEvent& event) const {
  const auto& pages = controller->Pages().Rect();
  // Both points are converted before subtracting: from 100 to 350 gives 250. A way to the left is
  // negative.
  return pages.ToLocal(event.position).x - pages.ToLocal(event.pressPosition).x;
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
