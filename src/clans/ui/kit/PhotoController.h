#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "input/PointerEvents.h"
#include "libs/ui/PinchZoomUI.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// Shows a picture over the whole screen. Two fingers or two taps make it larger; one tap, or a pull up or
// down while all of it can be seen, closes it. The template clans/PhotoViewer has one.
class PhotoController final : public Engine::Component,
                              public Engine::DragHandler,
                              public Engine::PointerDownHandler,
                              public Engine::PointerUpHandler,
                              public Engine::PointerClickHandler,
                              public GameCore::Features::BackPress::IBackPressListener {
 public:
  void SetPicture(Engine::SpriteHandle picture) { image->SetSprite(std::move(picture)); }

  void Show();
  void Close();
  void Zoom();
  void ZoomIn() { ScaleTo(LargestScale()); }
  void ZoomOut() { ScaleTo(minScale); }

  // Pixels per unit.
  float ScaleFactor() const;

  void OnDrag(const Engine::PointerEvent& event) override;
  void OnPointerDown(const Engine::PointerEvent& event) override;
  void OnPointerUp(const Engine::PointerEvent& event) override;
  void OnPointerClick(const Engine::PointerEvent& event) override;
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, background, image, scroll, group); }

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  float Scale() const;
  float LargestScale() const;
  bool IsFitted() const;
  void SetScale(float scale);
  void ScaleTo(float scale);
  void OnPinchEnded();
  void StopAll();

  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::Image> image;
  Engine::Ref<Engine::ScrollView> scroll;
  Engine::Ref<Engine::CanvasGroup> group;
  Engine::Ref<GameCore::PinchZoomUI> pinch;

  std::vector<int> pointers;  // that are down
  float minScale = 1;         // at which the picture fits
  bool draged = false;        // since the first press
  bool closeBlocked = false;  // there were two fingers in this touch
  bool onClose = false;       // pulled far enough
  int clickCount = 0;
};

}  // namespace Quenvale::Clans
