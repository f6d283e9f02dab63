#include "host/versus/HostVersus.h"

#include <algorithm>
#include <utility>

#include "clans/service/core/ClansFeature.h"
#include "core/results/DelegateUtils.h"
#include "host/HostButton.h"
#include "host/HostClan.h"
#include "host/HostGame.h"
#include "persistence/debug/DebugEntry.h"
#include "shelf/clanevents/EventsCore.h"
#include "shelf/versus/ui/alerts/VersusEventAlerts.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::DelegateUtils::SafeInvoke;
using Quenvale::GameCore::Features::DebugMode::DebugEntry;
using Quenvale::GameCore::Features::DebugMode::RaiseAlert;
using Quenvale::GameCore::Features::Localization::TheTexts;

const Engine::SettingsType<HostVersusConfig> versusConfigType;

constexpr std::int32_t kBossDamage = 250;  // of a battle that is won

template <class Record, class Key>
std::shared_ptr<Record> FindBy(const std::vector<std::shared_ptr<Record>>& records, Key Record::* key,
                               Key wanted) {
  const auto found =
      std::ranges::find_if(records, [&](const auto& record) { return (*record).*key == wanted; });
  return found == records.end() ? nullptr : *found;
}

const DebugEntry chests("versus chests", [] { RaiseAlert(std::make_shared<VersusEventChestsAlert>()); });

void TellOfFailure() {
  using Quenvale::GameCore::Features::Notifications::NotificationsFeatureExtensions;
  NotificationsFeatureExtensions::ShowWarning("QVGC_INIT_ERROR_TITLE");
}

auto& Screens() {
  return GetFeature<Quenvale::GameCore::Features::Screens::ScreensFeature>().CoreScreensSystem();
}

void OpenMap() {
  TheVersusEvent().OpenEvent({});
}

void ReturnToMap() {
  Screens().CloseCurrentPanel();
  OpenMap();
}

const HostSetup setup([] { Engine::The<HostVersus>().Initialize(); });
const HostButton open("Events", "Map", [] { InClan(LoadAndOpenMap); });

}  // namespace

void LoadAndOpenMap() {
  TheVersusEvent().GetMainInfo([](auto&&) { OpenMap(); }, [](auto&&...) { TellOfFailure(); });
}

void HostChest::Describe(Engine::Fields& field) {
  std::vector<std::shared_ptr<HostChestReward>> listed;
  for (const auto& reward : rewards) {
    auto& copy = *listed.emplace_back(std::make_shared<HostChestReward>());
    copy.currency = reward->Type();
    copy.amount = reward->Amount();
  }
  field("place", place);
  field("rewards", listed);
  rewards.assign(listed.begin(), listed.end());
}

void HostVersus::Initialize() {
  config = dynamic_cast<HostVersusConfig&>(Engine::GetSettings("host/versus"));
  auto* events = TheClans().State().ClanModules().Find<EventsCore>();
  if (events) events->VersusEventStandalone().Initialize(*this, *config);
}

// The battle takes the place of the map, which is there again afterwards.
void HostVersus::TryStartBattle(std::int32_t pointId, IVersusGeneratedEventState&, Block<> startBattle) {
  attackedPoint = FindBy(config->Points(), &HostMapPoint::id, pointId);
  SafeInvoke(startBattle);
  Screens().CloseCurrentPanel();
  OpenPanel("versus_game/BattlePanel");
}

void HostVersus::EndBattle(bool win) {
  if (win) ++state->wins;
  VersusEvent& event = TheVersusEvent();
  // The map shows no result unless the server answers.
  event.State().VersusEventInfo.LastAttackedPointStatus = {-1, false};
  event.SendBattleFinished(attackedPoint->id, win, win && attackedPoint->isBoss ? kBossDamage : -1);
  event.ConfirmBattleEnd([](auto&&...) {
    TellOfFailure();
    ReturnToMap();
  });
}

void HostVersus::BattleEndConfirmSuccess(const VersusEventData&) {
  VersusEventInfo& info = TheVersusEvent().State().VersusEventInfo;
  info.NeedToShowStars = info.LastAttackedPointStatus.second;
  ReturnToMap();
}

void HostVersus::ApplyReward(const VersusEventRewards& rewards) {
  for (const auto& reward : rewards) Engine::The<Wallet>().Add(reward->Type(), reward->Amount());
}

void HostVersus::GenerateEvent(Block<std::shared_ptr<IVersusGeneratedEventState>> onSuccess, FailBlock) {
  SafeInvoke(onSuccess, CreateStateInstance());
}

std::shared_ptr<IVersusGeneratedEventState> HostVersus::CreateStateInstance() {
  state = std::make_shared<HostVersusState>();
  return state;
}

std::shared_ptr<const VersusEventChest> HostVersus::GetChestByPlace(std::int32_t place) {
  return FindBy(config->Chests(), &HostChest::place, place);
}

std::shared_ptr<const IVersusEventMapPoint> HostVersus::GetPointById(std::int32_t id) {
  return FindBy(config->Points(), &HostMapPoint::id, id);
}

bool HostVersus::CanAttackPoint(const IVersusEventMapPoint& point) {
  return state->wins >= point.RestrictValue();
}

std::string HostVersus::GetAttackRestrictLocalized(const IVersusEventMapPoint& point) {
  return TheTexts().Get("VERSUS_GAME_RESTRICT",
                        static_cast<std::int32_t>(point.RestrictValue()) - state->wins);
}

std::string HostVersus::GetMapPointLocalization(const IVersusEventMapPoint& point) {
  return TheTexts().Get("VERSUS_GAME_POINT_" + point.Type());
}

}  // namespace Host
