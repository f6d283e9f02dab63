#pragma once

#include "ui/alerts/ClosableAlertController.h"
#include "ui/alerts/ErrorAlert.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {

// Stands in the way until its button is pressed: the back key does nothing.
class ErrorAlertController final : public ClosableAlertController<ErrorAlert> {
 public:
  void UpdateView();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void AlertInjected() override { UpdateView(); }
  void ProcessShow() override;
  void ProcessHide() override;
  void ProcessBackPress() override { ProcessClose(); }
  void ProcessClose() override {}

 private:
  void OnAcceptButtonClick();

  Engine::Ref<Engine::CanvasGroup> fadeGroup;
  Engine::Ref<Engine::Text> headerText;
  Engine::Ref<Engine::Text> descriptionText;
  Engine::Ref<Engine::Text> acceptButtonText;
  Engine::Ref<Engine::Button> acceptButton;
};

}  // namespace Quenvale::GameCore::Features::Alerts
