#include "game/screens/ads/AdvertismentItem.h"

#include "game/model/IGameMediator.h"
#include "game/model/battle/BattleManager.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield {
namespace {

using Model::ColorType;

const Engine::ComponentType<AdvertismentItem> advertismentItemType;

}  // namespace

void AdvertismentItem::Init() {
  BaseItem::Init();
  timerView = Object().Get<UI::TimerView>();
  buyButton->Clicked().Add(*this, [this](auto&) {
    adsIconAlert->OnAdsClick([this] { ShowAlert(); }, Model::Ads::AdsRequester::Default);
  });

  Model::MegaBoostManager& megaBoost = TheGame().MegaBoostManager();
  megaBoost.OnTimer.Add(*this, &AdvertismentItem::ChangeButtonState);
  megaBoost.OnTimerView.Add(*this, &AdvertismentItem::UpdateTimer);
  ChangeButtonState(megaBoost.IsActivated());
  adsIconAlert->Init({}, true);
}

bool AdvertismentItem::WaitsForPlayer() const {
  return !isActive && TheGame().BattleManager().IsBossFled();
}

void AdvertismentItem::ChangeButtonState(bool active) {
  isActive = active;
  UpdateView();
}

void AdvertismentItem::UpdateView() {
  buttonImage->SetSprite(colorViewConfig->GetObject(Model::ObjectType::Button,
                                                    isActive ? ColorType::DarkBrown : ColorType::Orange));
  adsIcon->Object().SetActive(!isActive);
  buyButton->SetEnabled(!isActive);
  if (isActive) return UpdateTimer(TheGame().MegaBoostManager().RemainTime());
  buttonText->SetText(InCapitals("TAKE"));
}

void AdvertismentItem::UpdateTimer(std::int64_t seconds) {
  timerView->UpdateView(seconds);
}

void AdvertismentItem::ShowAlert() {
  buyAlert->Show();
}

void AdvertismentItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buyAlert, buyButton, adsIconAlert, buttonImage, adsIcon, buttonText);
}

}  // namespace Quenvale::Emberfield
