#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>

#include "core/results/Callbacks.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"
#include "ui/fragments/FragmentErrorController.h"
#include "ui/fragments/FragmentFrame.h"
#include "ui/fragments/FragmentKinds.h"
#include "ui/fragments/FragmentLoaderController.h"
#include "ui/fragments/FragmentOptions.h"
#include "ui/fragments/FragmentsSystem.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

// A page in a panel. It stands on the root of its template, which is built on core/PlainPage. Pages lie above
// each other on a stack, slide in from the right, and out again.
//
// Overrides of Component's functions needn't call the base class. In OnCreated, the page already has its
// stack and its options.
class Fragment : public Engine::Component, public BackPress::IBackPressListener {
 public:
  virtual std::int32_t FragmentId() const = 0;  // a stack holds at most one page with each id

  // True once the page has left the stack, even while it still slides out. It ignores all requests then.
  bool Disposed() const { return !stack; }

  void CloseRequest();
  void CloseAllRequest();

  // The page closes if the player drags it to the right by more than half its width.
  void OnDrag(float way) { Frame().Drag(way); }
  void OnEndDrag(float way);

  bool OnBackPress() final { return ProcessBackPress(); }

 protected:
  // Opens further pages on the same stack.
  const FragmentsSystem& System() const { return system.value(); }
  // Null if the page was opened without options, or if they aren't a T.
  template <class T>
  std::shared_ptr<const T> OptionsAs() const {
    return std::dynamic_pointer_cast<const T>(options);
  }
  FragmentFrame& Frame() const { return *frame; }

  // Called when another page covers this one, and when this one is on top again.
  virtual void LostFocus() {}
  virtual void GotFocus() {}

  // True if the page uses the back key. Override this and BackRequest to close something smaller first.
  virtual bool ProcessBackPress();
  // Called for the back button. True if the page has closed something smaller, and so stays open.
  virtual bool BackRequest() { return false; }

  virtual void Show() { Frame().SlideIn(); }
  virtual void Hide(Block<> onHide) { Frame().SlideOut(std::move(onHide)); }
  // Frees the pictures that only this page has used, once it is gone.
  virtual void RequestUnload();

  // Called for the ScrollToTopButton, which appears when the frame's scroll view is scrolled down. A page
  // with its own list overrides this, and calls SetCanScrollToTop.
  virtual void ScrollToTopRequest() { Frame().ScrollToTop(); }
  void SetCanScrollToTop(bool canScroll);

  // The loader covers the page while it waits, the error if something went wrong. The error's button calls
  // `repeat`.
  void ShowLoader(const LoaderLook& look = {});
  void HideLoader();
  void ShowError(Block<> repeat, const std::string& titleKey = LocalizationKeys::ErrorCommonTitle,
                 const std::string& messageKey = LocalizationKeys::ErrorCommonDescription);
  void HideError();  // call it when the page tries something else

 private:
  friend class FragmentsController;

  void Enter(FragmentsController& newStack, const FragmentsSystem& newSystem, SharedOptions newOptions);
  void Leave();
  template <class Overlay>
  Overlay* GetOverlay(Engine::Ref<Overlay>& overlay, Engine::Template FragmentsController::*overlayTemplate);

  Engine::Ref<FragmentsController> stack;  // null once the page has left it
  std::optional<FragmentsSystem> system;
  SharedOptions options;
  Engine::Ref<FragmentFrame> frame;
  Engine::Ref<FragmentLoaderController> loader;  // made for the first use
  Engine::Ref<FragmentErrorController> error;
};

// A page of the game core. Pages of players and of clans have their own base classes.
class CoreFragment : public Fragment {
 public:
  virtual CoreFragmentKind Kind() const = 0;
  std::int32_t FragmentId() const final { return Utils::FragmentKindUtils::GetFragmentId(Kind()); }
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
