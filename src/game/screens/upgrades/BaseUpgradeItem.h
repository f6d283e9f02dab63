#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "game/battle/input/InputHandler.h"
#include "game/screens/upgrades/BaseItem.h"
#include "game/screens/widgets/MultiplierButton.h"

namespace Quenvale::Emberfield::UI {

// A row that sells levels of something.
class BaseUpgradeItem : public BaseItem {
 public:
  // What separates a value from the one after the purchase: an arrow, and green from there on.
  static constexpr const char* kArrow = "<color=#64E200><sprite=3>";

  // Rows that are bought with gold and start anew with a prestige.
  virtual void Init(MultiplierButton& multiplierButton);
  // Modules: gold does not matter to them, and they stay.
  void Init() override;

  // How many levels one purchase adds.
  void SetAdditionalLevel(std::int32_t additionalLevel);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, upgradeButton); }

 protected:
  virtual void OnUpgradeButtonClicked() = 0;
  virtual void UpdateView() = 0;
  virtual void ResetView() = 0;  // after a prestige

  // What can be bought glows, what can't is quiet.
  void ShowPayable(bool isPayable) const;
  bool IsLastLevel(std::int32_t level) const;
  // What one press adds to that level: as many as the player has chosen, but near the last level only what is
  // left of them, as far as he can pay.
  std::int32_t LevelsToBuy(std::int32_t level, const std::function<std::int32_t()>& countPayable) const;

  Engine::Ref<InputHandler> upgradeButton;
  std::int32_t AdditionalLevel = 1;
  Engine::Ref<Emberfield::MultiplierButton> multiplier;  // of the screen; modules have none
  Model::TowerManager* TowerManager = nullptr;
  Model::CurrencyManager* CurrencyManager = nullptr;
  std::string Sec, Damage, Lvl, Bonus, Gold;  // words in the player's language

 private:
  void Prepare();
  std::string Word(const char* key) const;
};

}  // namespace Quenvale::Emberfield::UI
