#include "game/screens/ads/AdsButton.h"

#include <fmt/format.h>

#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "game/model/IGameMediator.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield {
namespace {

using GameCore::DelegateUtils::SafeInvoke;
using Model::Ads::AdsRequester;
namespace Localization = GameCore::Features::Localization;
namespace Logger = GameCore::Logger;

constexpr std::string_view kLogTag = "AdsButton";

const Engine::ComponentType<AdsButton> type;

std::string NoticeText() {
  const auto* localization = GameCore::QVGC::Features()->FindFeature<Localization::LocalizationFeature>();
  if (!localization->HasTranslation("ADS_NOT_WORKING")) return "";
  return Engine::Format(localization->Get("ADS_NOT_WORKING", Localization::Modificator::ToUpper), "\n");
}

}  // namespace

void AdsButton::Init(Model::IGameMediator& mediator, GameCore::Block<> action, bool skipAds) {
  gameMediator = &mediator;
  isSkipAds = skipAds;
  if (adsText) adsText->SetText(NoticeText());
  Engine::StopMotions(*this);
  Show(inactiveAdsAlert, false);
  Show(activeAdsIcon, false);
  Show(inactiveAdsIcon, false);
  if (IsAdsAvailable()) return OnAdsAvailable();
  OnAdsNotAvailable();
  SafeInvoke(action);
}

bool AdsButton::IsAdsAvailable() const {
  return gameMediator->AdsManager().AdsAvailable();
}

void AdsButton::OnFrame() {
  if (!gameMediator || showsAvailable == IsAdsAvailable()) return;
  showsAvailable ? OnAdsNotAvailable() : OnAdsAvailable();
}

void AdsButton::OnAdsAvailable() {
  showsAvailable = true;
  if (isSkipAds) return;
  spinning.Stop();
  Show(activeAdsIcon, true);
  Show(inactiveAdsIcon, false);
  Show(inactiveAdsAlert, false);
}

void AdsButton::OnAdsNotAvailable() {
  showsAvailable = false;
  if (isSkipAds || !inactiveAdsIcon) return;
  Show(activeAdsIcon, false);
  Show(inactiveAdsIcon, true);
  constexpr float kTurnTime = 0.625f;
  spinning.Stop();
  inactiveAdsIcon->Object().GetTransform().SetLocalRotation({});
  spinning = Engine::Animate(*this)
                 .InRealTime()
                 .Turn(inactiveAdsIcon->Object(), {0, 0, 360}, kTurnTime)
                 .With(Engine::Ease::Linear)
                 .Repeat(Engine::Motion::kEndless);
}

void AdsButton::ChangeSkipState(bool state, bool isAvailable) {
  isAvailable || IsAdsAvailable() ? OnAdsAvailable() : OnAdsNotAvailable();
  isSkipAds = state;
}

void AdsButton::OnAdsClick(GameCore::Block<> action, AdsRequester requesterType) {
  Logger::Log(kLogTag, IsAdsAvailable() ? "An ad is available" : "No ad is available");
  if (!IsAdsAvailable() && !isSkipAds) return ShowNotice();
  if (requesterType == AdsRequester::Default) return SafeInvoke(action);
  gameMediator->AdsManager().ShowAds(requesterType, Engine::Bound(*this, [action] { SafeInvoke(action); }),
                                     {}, [](std::int64_t code, const std::string& message) {
                                       Logger::Error(kLogTag,
                                                     fmt::format("Ads failed! {} : {}", code, message));
                                     });
}

void AdsButton::ShowNotice() {
  if (!inactiveAdsAlert) return;
  Show(inactiveAdsAlert, true);
  notice.Stop();
  notice = Engine::AfterRealTime(*this, static_cast<float>(alertDelay) / 1000,
                                 [this] { Show(inactiveAdsAlert, false); });
}

void AdsButton::Show(const Engine::Ref<Engine::Image>& icon, bool show) {
  if (icon) icon->Object().SetActive(show);
}

void AdsButton::Show(const Engine::Ref<Engine::SceneObject>& object, bool show) {
  if (object) object->SetActive(show);
}

void AdsButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, alertDelay, activeAdsIcon, inactiveAdsIcon, inactiveAdsAlert, adsText);
}

}  // namespace Quenvale::Emberfield
