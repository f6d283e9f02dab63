#pragma once

#include <functional>

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Alerts {

inline constexpr float kAlertFadeTime = 0.2f;

// How an alert looks as it comes and goes: the screen behind grows dark, and the content fades in or slides
// up from below. The template core/DialogFrame has one, on which those of the alerts are built.
class Dialog final : public Engine::Component {
 public:
  void Show();
  void Hide(std::function<void()> whenGone);

  const Engine::Ref<Engine::Button>& CloseButton() const { return closeButton; }
  bool NextComesAtOnce() const { return nextComesAtOnce; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  Engine::Vector2 PlaceBelow() const;  // where the content can't be seen

  Engine::Ref<Engine::CanvasGroup> bgCanvas;
  Engine::Ref<Engine::CanvasGroup> content;
  Engine::OptionalRef<Engine::Button> closeButton;
  float slideTime = 0;                      // none: it fades
  bool nextComesAtOnce = false;             // the next alert, while this one still goes
};

}  // namespace Quenvale::GameCore::Features::Alerts
