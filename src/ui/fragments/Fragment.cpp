/*
 * Carries a page from Enter, which ties it to its stack, to Leave, which slides it out and
 * destroys it. Closing is left to the stack, whether a button, a drag or the back key asks for it.
 * Once the stack reference is empty, such requests do nothing and no loader or error is made.
 */
#include "ui/fragments/Fragment.h"

#include "core/host/QVGC.h"
#include "core/resources/ResourceUnloadManager.h"
#include "events/Bound.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"
#include "ui/fragments/FragmentsController.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

// Also registers for the back key. The newest listener gets it first, which is the page on top.
void Fragment::Enter(FragmentsController& newStack, const FragmentsSystem& newSystem,
                     SharedOptions newOptions) {
  stack = newStack;
  system = newSystem;
  options = std::move(newOptions);
  frame = Object().Get<FragmentFrame>();
  if (auto* backPress = BackPress::BackPressFeatureExtensions::BackPress(*QVGC::Features())) {
    backPress->AddListener(*this);
  }
  if (const auto& button = frame->ScrollToTopButton()) {
    button->Clicked.Add(*this, [this] { ScrollToTopRequest(); });
  }
  if (const auto& scroll = frame->Scroll()) {
    scroll->ValueChanged.Add(*this, [this](Engine::Vector2) { SetCanScrollToTop(frame->IsScrolledDown()); });
  }
}

void Fragment::Leave() {
  // Cleared before the slide, so that a press or drag on the way out can't close the page twice.
  stack = {};
  Hide(Engine::Bound(*this, [this] {
    Engine::Destroy(Object());
    RequestUnload();
  }));
}

void Fragment::CloseRequest() {
  if (stack) stack->Close(*this);
}

void Fragment::CloseAllRequest() {
  if (stack) stack->CloseAll();
}

void Fragment::OnEndDrag(float way) {
  // More than half the width is needed: at a width of 1000, 600 closes the page and 500 lets it
  // slide back.
  if (Frame().IsDraggedOut(way)) {
    CloseRequest();
  } else {
    Frame().SlideBack();
  }
}

bool Fragment::ProcessBackPress() {
  CloseRequest();
  return true;
}

void Fragment::RequestUnload() {
  ResourceUnloadManager::RequestUnload();
}

void Fragment::SetCanScrollToTop(bool canScroll) {
  if (const auto& button = frame->ScrollToTopButton()) button->Object().SetActive(canScroll);
}

template <class Overlay>
Overlay* Fragment::GetOverlay(Engine::Ref<Overlay>& overlay,
                              Engine::Template FragmentsController::*overlayTemplate) {
  // Null if the page has left or the stack has no such template; ShowLoader and ShowError then do
  // nothing.
  if (!stack || !((*stack).*overlayTemplate)) return nullptr;
  // Made on first use under the covered part, and used again later.
  if (!overlay) overlay = ((*stack).*overlayTemplate).CreateInactive(Frame().Covered()).Get<Overlay>();
  return overlay.Find();
}

void Fragment::ShowLoader(const LoaderLook& look) {
  if (auto* shown = GetOverlay(loader, &FragmentsController::loaderTemplate)) shown->ShowRequest(this, look);
}

void Fragment::HideLoader() {
  // Names the same page as ShowLoader did.
  if (loader) loader->HideRequest(this);
}

void Fragment::ShowError(Block<> repeat, const std::string& titleKey, const std::string& messageKey) {
  if (auto* shown = GetOverlay(error, &FragmentsController::errorTemplate)) {
    shown->Show(std::move(repeat), titleKey, messageKey);
  }
}

void Fragment::HideError() {
  if (error) error->Hide();
}

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
