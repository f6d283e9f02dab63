#include "game/screens/ads/AdsButton.h"

#include <fmt/format.h>

#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "game/model/IGameMediator.h"
#include "game/model/alerts/Hint.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Emberfield {
namespace {

using GameCore::DelegateUtils::SafeInvoke;
using Model::Ads::AdsRequester;
namespace Logger = GameCore::Logger;

constexpr std::string_view kAdsButtonTag = "AdsButton";

const Engine::ComponentType<AdsButton> adsButtonType;

}  // namespace

void AdsButton::Init(GameCore::Block<> action, bool skipAds) {
  isInitialized = true;
  isSkipAds = skipAds;
  UpdateView();
  Engine::StopMotions(*this);
  Show(inactiveAdsAlert, false);
  Show(activeAdsIcon, false);
  Show(inactiveAdsIcon, false);
  if (IsAdsAvailable()) return OnAdsAvailable();
  OnAdsNotAvailable();
  SafeInvoke(action);
}

void AdsButton::UpdateView() {
  if (adsText) adsText->SetText(Engine::Format(InCapitals("ADS_NOT_WORKING"), "\n"));
}

bool AdsButton::IsAdsAvailable() {
  return TheGame().AdsManager().AdsAvailable();
}

void AdsButton::OnFrame() {
  if (!isInitialized || showsAvailable == IsAdsAvailable()) return;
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

void AdsButton::OnAdsClick(GameCore::Block<> action, AdsRequester requesterType,
                           GameCore::Block<> changeScreen) {
  Logger::Log(kAdsButtonTag, IsAdsAvailable() ? "An ad is available" : "No ad is available");
  if (!IsAdsAvailable() && !isSkipAds) return ShowNotice();
  if (requesterType == AdsRequester::Default) return SafeInvoke(action);
  const GameCore::Block<> whileHere = Engine::Bound(*this, [changeScreen] { SafeInvoke(changeScreen); });
  const auto onWatched = [action, whileHere] {
    SafeInvoke(action);
    whileHere();
  };
  const auto onFail = [](std::int64_t code, const std::string& message) {
    Logger::Error(kAdsButtonTag, fmt::format("Ads failed! {} : {}", code, message));
  };
  TheGame().AdsManager().ShowAds(
      requesterType, onWatched, [] {}, onFail);
}

void AdsButton::ShowNotice() {
  PlayRefusal();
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
