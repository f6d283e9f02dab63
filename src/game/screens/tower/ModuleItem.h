#pragma once

#include <vector>

#include "game/input/InputHandler.h"
#include "game/model/configuration/ModulesConfig.h"
#include "game/model/tower/TowerState.h"
#include "game/screens/tower/ModuleState.h"
#include "game/screens/upgrades/BaseItem.h"

namespace Quenvale::Emberfield::UI::Tower {

// One module of the tower: locked, for sale, or owned. After OnUpgrade, the screen sells it in a dialog.
class ModuleItem final : public BaseItem {
 public:
  Engine::Event<const Model::ModuleData&, const Model::ModuleSaveData&, std::int32_t> OnUpgrade;

  using BaseItem::Init;
  void Init(std::int32_t moduleId);
  bool AbleToBuy() const { return ableToBuy; }
  std::string NameKey() const override { return moduleData->localTitle; }
  bool IsNew() const override { return SaveData().Level == 0 && WaitsForPlayer(); }
  bool WaitsForPlayer() const override;

  void UpdateView() override;

  void Describe(Engine::Fields& field) override;

 private:
  const Model::ModuleSaveData& SaveData() const;
  bool IsUnlocked() const;
  const char* UnlockKey() const;
  void OnUpgradeButtonClicked();
  void OnClick();
  void OnClickOut();
  void MovePlate(const Engine::SceneObject& place, bool isPressed);

  void ShowState();
  void ShowPrice();
  void ShowLook(const ModuleState& state);
  void ShowValues(const ModuleState& state);

  Engine::Ref<InputHandler> upgradeButton;
  Engine::Ref<Engine::SceneObject> backRect;     // the front plate
  Engine::Ref<Engine::SceneObject> parrentRect;  // where the plate rests
  Engine::Ref<Engine::SceneObject> shadowRect;   // where the plate lies while it is pressed
  std::vector<ModuleState> moduleStates;
  const Model::ModuleData* moduleData = nullptr;
  std::int32_t id = 0;
  bool ableToBuy = false;
};

}  // namespace Quenvale::Emberfield::UI::Tower
