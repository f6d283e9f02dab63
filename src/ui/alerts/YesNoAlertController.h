#pragma once

#include "ui/alerts/ClosableAlertController.h"
#include "ui/alerts/YesNoAlert.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Alerts {

// A question that slides in from below. The view is used again for the next one.
class YesNoAlertController final : public ClosableAlertController<YesNoAlert> {
 public:
  void UpdateView();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void AlertInjected() override { UpdateView(); }
  void ProcessShow() override;
  void ProcessHide() override;
  void ProcessBackPress() override { ProcessClose(); }
  void ProcessClose() override { Answer(&YesNoAlert::CancelHandler); }

 private:
  void Answer(Block<> YesNoAlert::* handler);
  Engine::Vector2 PlaceBelow() const;  // where the content can't be seen
  void GiveBack();

  Engine::Ref<Engine::SceneObject> content;  // what slides
  Engine::Ref<Engine::Text> header;
  Engine::Ref<Engine::Text> message;
  Engine::Ref<Engine::Text> okButtonText;
  Engine::Ref<Engine::Text> cancelButtonText;
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::Image> okButtonImage;
  Engine::Ref<Engine::Button> okButton;
  Engine::Ref<Engine::Button> cancelButton;
};

}  // namespace Quenvale::GameCore::Features::Alerts
