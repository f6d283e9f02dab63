#pragma once

#include <functional>

#include "canvas/CanvasGroup.h"
#include "scene/Component.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Alerts {

inline constexpr float kAlertFadeTime = 0.2f;

// Lets an alert come and go: the screen behind it grows dark, and the content fades in or slides up from
// below. It is part of core/DialogFrame, on which most alerts' templates are built.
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
  float slideTime = 0;           // 0: the content fades instead
  bool nextComesAtOnce = false;  // the next alert doesn't wait until this one is gone
};

}  // namespace Quenvale::GameCore::Features::Alerts
