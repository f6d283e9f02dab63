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

// A page in a panel. It stands on the root of its template, which is built on core/Page or has a frame of its
// own. Pages lie above each other on a stack, slide in from the right, and out again.
//
// No override has to call the hook here, nor those of Component. In OnCreated the page already knows who has
// opened it, and with which options.
class Fragment : public Engine::Component, public BackPress::IBackPressListener {
 public:
  virtual std::int32_t FragmentId() const = 0;  // a stack holds at most one of each

  // It has left the stack, and can only be seen going. All requests are ignored then.
  bool Disposed() const { return !stack; }

  void CloseRequest();
  void CloseAllRequest();

  // A finger pulls it to the right: further than half its width, and it closes.
  void OnDrag(float way) { Frame().Drag(way); }
  void OnEndDrag(float way);

  bool OnBackPress() final { return ProcessBackPress(); }

 protected:
  // Opens further pages on the same stack.
  const FragmentsSystem& System() const { return system.value(); }
  // The options with which it was opened; null if there were none, or others.
  template <class T>
  std::shared_ptr<const T> OptionsAs() const {
    return std::dynamic_pointer_cast<const T>(options);
  }
  FragmentFrame& Frame() const { return *frame; }

  // Another page covers it; it is on top again.
  virtual void LostFocus() {}
  virtual void GotFocus() {}

  // The back key. A page that has something smaller to close does that first.
  virtual bool ProcessBackPress();
  // The same for the button back: true if nothing else has to be closed.
  virtual bool BackRequest() { return false; }

  virtual void Show() { Frame().SlideIn(); }
  virtual void Hide(Block<> onHide) { Frame().SlideOut(std::move(onHide)); }
  // Once it is gone: lets go of the pictures that only it has used.
  virtual void RequestUnload();

  // The frame's button to the top. It follows the frame's scroll view; a page with a list of its own says
  // itself if there is a way back.
  virtual void ScrollToTopRequest() { Frame().ScrollToTop(); }
  void SetCanScrollToTop(bool canScroll);

  // They cover the page while it waits, or if something went wrong: "repeat" is what the button there does.
  void ShowLoader(const LoaderLook& look = {});
  void HideLoader();
  void ShowError(Block<> repeat, const std::string& titleKey = LocalizationKeys::ErrorCommonTitle,
                 const std::string& messageKey = LocalizationKeys::ErrorCommonDescription);
  void HideError();  // something else is under way by now

 private:
  friend class FragmentsController;

  void Enter(FragmentsController& newStack, const FragmentsSystem& newSystem, SharedOptions newOptions);
  void Leave();
  template <class Overlay>
  Overlay* GetOverlay(Engine::Ref<Overlay>& overlay, Engine::Template FragmentsController::*overlayTemplate);

  Engine::Ref<FragmentsController> stack;  // as long as it lies there
  std::optional<FragmentsSystem> system;
  SharedOptions options;
  Engine::Ref<FragmentFrame> frame;
  Engine::Ref<FragmentLoaderController> loader;  // made for the first use
  Engine::Ref<FragmentErrorController> error;
};

// A page of the game core. Those of players and clans tell their ids in the same way.
class CoreFragment : public Fragment {
 public:
  virtual CoreFragmentKind Kind() const = 0;
  std::int32_t FragmentId() const final { return Utils::FragmentKindUtils::GetFragmentId(Kind()); }
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
