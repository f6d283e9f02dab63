#pragma once

#include <string>
#include <vector>

#include "motion/Motion.h"
#include "persistence/save/alerts/SaveSelectAlert.h"
#include "ui/alerts/ClosableAlertController.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Save {

// Shows the save on this device and the one in the cloud with their playing times. The player taps one, and
// then confirms the choice or goes back.
class SaveSelectAlertController final : public Alerts::ClosableAlertController<SaveSelectAlert> {
 public:
  void UpdateView();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void AlertInjected() override { UpdateView(); }
  void ProcessShow() override;
  void ProcessHide() override;
  void ProcessBackPress() override { ProcessClose(); }
  void ProcessClose() override {}  // there is no way around the choice

 private:
  // The colours of one item.
  struct Look {
    Engine::Color icon;
    Engine::Color title;
    Engine::Color time;

    void Describe(Engine::Fields& field);
  };

  // One of the two saves.
  struct Item {
    Engine::Ref<Engine::Button> button;
    Engine::Ref<Engine::Image> icon;
    Engine::Ref<Engine::Text> title;
    Engine::Ref<Engine::Text> timeTitle;
    Engine::Ref<Engine::Text> time;
    Engine::Ref<Engine::SceneObject> idleState;
    Engine::Ref<Engine::SceneObject> selectState;
    std::vector<Engine::Ref<Engine::SceneObject>> unselectState;  // shown when the other one is chosen
    Engine::Ref<Engine::SceneObject> bgShadow;

    void Describe(Engine::Fields& field);
    enum class State { Idle, Selected, Unselected };
    void Show(State state, const Look& look) const;
  };

  void Select(const Item& item, const Item& other);
  void Cancel();
  static Engine::Vector2 AtHeight(float height) { return {0, height}; }

  Engine::Ref<Engine::Button> continueButton;
  Engine::Ref<Engine::Button> cancelButton;
  Look defaultLook;
  Look unselectedLook;
  Item inDevice;
  Item onCloud;
  Engine::Ref<Engine::CanvasGroup> titleGroup;
  Engine::Ref<Engine::CanvasGroup> buttonsGroup;
  Engine::Ref<Engine::CanvasGroup> mainCanvasGroup;
  Engine::Ref<Engine::SceneObject> itemsRoot;
  float itemsRootStartPos = 0;
  float itemsRootAfterPos = 0;

  const Item* selected = nullptr;
  Engine::Motion step;  // to the confirmation or back
};

}  // namespace Quenvale::GameCore::Features::Save
