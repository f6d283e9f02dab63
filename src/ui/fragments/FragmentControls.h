#pragma once

#include <cstdint>

#include "canvas/CanvasGroup.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::Screens::Fragments {

class Fragment;
class FragmentsController;

// The strip above all pages of a stack: buttons that close pages, and a handle to drag the top page away to
// the right. While the player writes, a button that closes the keyboard takes their place.
class FragmentControls final : public Engine::Component,
                               public Engine::BeginDragHandler,
                               public Engine::DragHandler,
                               public Engine::EndDragHandler {
 public:
  void Inject(FragmentsController& fragments);

  void Show();
  void Hide();
  void SetDefaultMode() { SetMode(true); }
  void SetKeyboardMode() { SetMode(false); }
  // The back button only shows after SetButtonsActive(true), until a page or the keyboard opens or closes.
  void SetButtonsActive(bool active);
  void SetOpaqueBackground();

  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 private:
  void OnFrame() override;
  void SetMode(bool isDefault);
  void CheckButtons();
  void SetBackButtonActive(bool active);
  float WayToTheRight(const Engine::PointerEvent& event) const;

  Engine::Ref<Engine::Button> closeButton;
  Engine::Ref<Engine::Button> backButton;
  Engine::Ref<Engine::Button> closeKeyboardButton;
  Engine::Ref<Engine::Image> background;
  float opaqueAlpha = 1;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;

  Engine::Ref<FragmentsController> controller;
  Engine::Ref<Fragment> dragged;
  bool defaultMode = true;
};

}  // namespace Quenvale::GameCore::Features::Screens::Fragments
