#include "game/screens/store/InfoReward.h"

#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/screens/store/Purchase.h"
#include "game/screens/widgets/CurrencyName.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Store {
namespace {

const Engine::ComponentType<InfoReward> infoRewardType;

}  // namespace

void InfoReward::Init(const Model::RewardData& data) {
  reward = &data;
  UpdateView();
}

void InfoReward::UpdateView() {
  const auto& currencies = *TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  currency->SetSprite(currencies.Get(reward->CurrencyType).icon);
  const char* name = NameOf(reward->CurrencyType);
  title->SetText(name ? InCapitals(name) : "");
  amount->SetText(reward->CurrencyType == Model::CurrencyType::Gold
                      ? GoldOfWaves(reward->Value)
                      : Model::FormatExtensions::ToBigNumberFormat(reward->Value));
}

}  // namespace Quenvale::Emberfield::UI::Store
