#pragma once

#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/currency/CurrencyState.h"

namespace Quenvale::Emberfield::Model {

// The player's purse. All that he earns and spends goes through it.
class CurrencyManager final : public BaseSavableManager {
 public:
  explicit CurrencyManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  Engine::Event<CurrencyType> CurrencyAmountChanged;

  std::string SaveKey() const override { return "cur_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override;  // takes the player's gold

  CurrencyAmount GetCurrencyAmount(CurrencyType type) const;
  CurrencyAmount GetPreviousCurrencyAmount(CurrencyType type) const;  // before the last change

  // Both round `amount` down, and return whether they succeeded.
  bool AddCurrency(CurrencyType type, CurrencyAmount amount);
  bool TakeCurrency(CurrencyType type, CurrencyAmount amount);

  // False for a currency that the player has never had, whatever the amount.
  bool HasEnoughCurrency(CurrencyType type, CurrencyAmount amount) const;

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  CurrencyState state;
};

}  // namespace Quenvale::Emberfield::Model
