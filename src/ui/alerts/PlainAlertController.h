#pragma once

#include "ui/alerts/ClosableAlertController.h"

namespace Quenvale::GameCore::Features::Alerts {

// The view of an alert that only tells something: its button, the close button and the back key end it.
template <std::derived_from<Alert> T>
class PlainAlertController : public ClosableAlertController<T> {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, okButton); }

 protected:
  void UpdateView() override {
    this->AddAnswer(*okButton);
    this->SetCloseAnswer();
  }

 private:
  Engine::Ref<Engine::Button> okButton;
};

}  // namespace Quenvale::GameCore::Features::Alerts
