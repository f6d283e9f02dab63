#pragma once

#include <functional>
#include <memory>
#include <vector>

#include "scene/Component.h"
#include "scene/Template.h"
#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/VersusEventClanTopElementController.h"
#include "shelf/versus/ui/attack/VersusEventSubMenuContainer.h"
#include "shelf/versus/ui/attack/VersusEventSubMenuExpandController.h"

namespace Quenvale::Clans {

// The player's energy, and when there will be more.
class VersusEventEnergyController final : public Engine::Component {
 public:
  void Inject(VersusEventSubMenuContainer& newContainer) { container = newContainer; }
  void SetData(std::int32_t currentEnergy, std::int32_t maxEnergy);
  void UpdateTimer(const VersusEventEnergyState& energy);

 private:
  Engine::Ref<VersusEventSubMenuContainer> container;
};

// Stars to be won: "+3".
class VersusEventRewardContainer final : public Engine::Component {
 public:
  void SetRewardAmount(float amount);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, amountText); }

 private:
  Engine::Ref<Engine::Text> amountText;
};

// The menu of a point on the map: what there is to win, the stars of clans and players, and the button that
// begins a battle.
class VersusEventAttackSubMenuController final : public Engine::Component {
 public:
  using SharedPoint = std::shared_ptr<const IVersusEventMapPoint>;
  using SharedData = std::shared_ptr<const VersusEventData>;

  std::function<void(const SharedPoint&)> OnAttackClick;

  void Inject(VersusEvent& newVersusEvent, VersusEventSubMenuContainer& newContainer);

  // Both only keep the data for Show and UpdateData.
  void SetData(SharedPoint baseData, SharedData newData);
  void SetData(SharedData newData) { eventData = std::move(newData); }

  void Show();
  void Hide();
  void UpdateData();
  void UpdateTimer();

  bool Showed() const { return showed; }
  const SharedPoint& CurrentMapPoint() const { return currentMapPoint; }
  VersusEventEnergyController& EnergyController() const { return *energyController; }

  void Describe(Engine::Fields& field) override;

 private:
  void ClearAllInfo();
  void ShowButtons() const;
  void ShowClans() const;
  void ShowPlayers();
  bool IsOutOfEnergy() const;

  Engine::Ref<Engine::Text> pointNameText;
  Engine::Template elementTemplate;  // with a VersusEventUserPreviewController
  Engine::Ref<Engine::SceneObject> playerListParent;
  Engine::Ref<VersusEventRewardContainer> winReward;
  Engine::Ref<VersusEventRewardContainer> captureReward;
  Engine::Ref<VersusEventEnergyController> energyController;
  std::vector<Engine::Ref<VersusEventClanTopElementController>> topBarClans;
  // Missing in a wide menu, which has enough room.
  Engine::OptionalRef<VersusEventSubMenuExpandController> expandController;

  VersusEvent* versusEvent = nullptr;
  Engine::Ref<VersusEventSubMenuContainer> container;
  SharedData eventData;
  SharedPoint currentMapPoint;
  std::vector<Engine::Ref<Engine::SceneObject>> playerRows;
  bool showed = false;
};

}  // namespace Quenvale::Clans
