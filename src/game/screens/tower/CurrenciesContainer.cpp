/*
 * Builds a strip of currency items out of a list of types. A call destroys the items of the call
 * before, makes one from the template for each type, and lays the strip out at once; becoming
 * enabled lays it out again.
 */
#include "game/screens/tower/CurrenciesContainer.h"

#include "canvas/Layout.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Tower {
namespace {

const Engine::ComponentType<CurrenciesContainer> currenciesContainerType;

}  // namespace

void CurrenciesContainer::InitItems(const std::vector<Model::CurrencyType>& newCurrencyTypes) {
  if (!currencyManager) {
    Model::IGameMediator& gameMediator = TheGame();
    currencyManager = &gameMediator.CurrencyManager();
    viewConfig = gameMediator.Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  }

  // The objects go before the list is cleared, since the loop finds them through it.
  for (const auto& item : currencyItems) Engine::Destroy(item->Object());
  currencyItems.clear();
  for (const Model::CurrencyType currency : newCurrencyTypes) {
    auto& item = currencyItemTemplate.Create(*content).Get<CurrencyItem>();
    item.Init(currency, *currencyManager, viewConfig->Get(currency));
    // Types A, B, C end up as C, B, A under content, while currencyItems keeps A, B, C.
    item.Object().SetAsFirstSibling();
    currencyItems.emplace_back(item);
  }
  Engine::LayOutNow(Object());
}

void CurrenciesContainer::OnEnabled() {
  Engine::LayOutNow(Object());
}

void CurrenciesContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, currencyItemTemplate, content, currencyTypes);
}

}  // namespace Quenvale::Emberfield::UI::Tower
