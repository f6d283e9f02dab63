#include "game/screens/ads/AdvertismentItem.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/boosters/MegaBoostManager.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield {
namespace {

using Model::ColorType;
namespace Localization = GameCore::Features::Localization;

const Engine::ComponentType<AdvertismentItem> type;

std::string OfferText() {
  const auto* localization = GameCore::QVGC::Features()->FindFeature<Localization::LocalizationFeature>();
  return localization->HasTranslation("TAKE") ? localization->Get("TAKE", Localization::Modificator::ToUpper)
                                              : "";
}

}  // namespace

void AdvertismentItem::Init(Model::IGameMediator& mediator) {
  gameMediator = &mediator;
  timerView = Object().Get<UI::TimerView>();
  buyButton->Clicked().Add(*this, [this](auto&) {
    adsIconAlert->OnAdsClick([this] { ShowAlert(); }, Model::Ads::AdsRequester::Default);
  });
  buyButton->SoundHandler().Init(mediator, false);

  Model::MegaBoostManager& megaBoost = mediator.MegaBoostManager();
  megaBoost.OnTimer.Add(*this, &AdvertismentItem::ChangeButtonState);
  megaBoost.OnTimerView.Add(*this, &AdvertismentItem::UpdateTimer);
  ChangeButtonState(megaBoost.IsActivated());
  adsIconAlert->Init(mediator, {}, true);
}

void AdvertismentItem::ChangeButtonState(bool active) {
  const auto& colors = *gameMediator->Configuration().GetViewConfig<Model::ColorViewConfig>();
  buttonImage->SetSprite(
      colors.GetObject(Model::ObjectType::Button, active ? ColorType::DarkBrown : ColorType::Orange));
  buttonText->SetColor(colors.GetColor(active ? ColorType::DarkWhite : ColorType::RedBrown));
  adsIcon->Object().SetActive(!active);
  buyButton->SetEnabled(!active);
  if (active) return UpdateTimer(gameMediator->MegaBoostManager().RemainTime());
  buttonText->SetText(OfferText());
}

void AdvertismentItem::UpdateTimer(std::int64_t seconds) {
  timerView->UpdateView(seconds);
}

void AdvertismentItem::ShowAlert() {
  buyAlert->Init(*gameMediator);
  buyAlert->Object().SetActive(true);
}

void AdvertismentItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, buyAlert, buyButton, adsIconAlert, buttonImage, adsIcon, buttonText);
}

}  // namespace Quenvale::Emberfield
