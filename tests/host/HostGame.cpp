#include "host/HostGame.h"

#include <algorithm>

#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "host/HostButton.h"
#include "libs/text/AmountUtils.h"
#include "persistence/save/SaveFeature.h"
#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;

const Engine::ComponentType<HostGame> type;

void TellOfReward(const char* textKey, int amount) {
  using Features::Notifications::NotificationType;
  GetFeature<Features::Notifications::NotificationsFeature>().ShowNotification(
      NotificationType::Positive, Features::Localization::TheTexts().Get(textKey, amount));
}

}  // namespace

HostGameAdapter::HostGameAdapter() {
  Engine::The<Wallet>().Changed.Add(*this, [this] { OnChangeCurrency.Raise(); });
}

std::string HostGameAdapter::AmountToPrettyString(double amount) const {
  return AmountUtils::ToPrettyString(amount);
}

void HostGameAdapter::PrepareForSpendHardCurrency(double amount, Block<> onSuccess, FailBlock onFail) {
  Crystals() >= amount ? DelegateUtils::SafeInvoke(onSuccess) : DelegateUtils::SafeInvoke(onFail);
}

void HostGameAdapter::AddHardCurrency(double amount) {
  Engine::The<Wallet>().Add("crystals", amount);
}

void HostGameAdapter::SpendHardCurrency(double amount, PlaceOfSpendResources) {
  Engine::The<Wallet>().Take("crystals", amount);
}

bool HostGameAdapter::AddSoftCurrency(double amount) {
  Engine::The<Wallet>().Add("gold", amount);
  return true;
}

void HostGameAdapter::GiveClanBattleReward(std::int32_t battlePosition) {
  const int crystals = std::max(60 - 10 * battlePosition, 10);
  Engine::The<Wallet>().Add("crystals", crystals);
  TellOfReward("BATTLE_CRYSTALS", crystals);
}

void HostGameAdapter::GiveClanTopReward(std::int32_t topPosition) {
  const int tickets = std::max(4 - topPosition, 1);
  Engine::The<Wallet>().Add("tickets", tickets);
  TellOfReward("BATTLE_TICKETS", tickets);
}

void OpenPanel(const std::string& templateName, ScreenType layer) {
  using Features::Screens::Controllers::PanelsController;
  auto& screens = GetFeature<Features::Screens::ScreensFeature>().CoreScreensSystem();
  screens.FindPanels(layer)
      ->OpenPanel(Engine::Template(templateName), PanelsController::Mark::Showed);
}

void HostGame::Describe(Engine::Fields& field) {
  AppController::Describe(field);
  ENGINE_FIELDS(field, screen);
}

void HostGame::InitGame(Block<IGameAdapter*> onSuccess, FailBlock) {
  auto& saves = *GetFeature<Features::Save::SaveFeature>().SaveManager();
  Engine::The<Wallet>().KeepIn(saves);
  Engine::The<HostPlayer>().KeepIn(saves);
  for (const HostSetup* setup : HostSetup::All()) setup->prepare();
  Engine::The<HostPlayer>().Meet(Engine::Bound(*this, [this, onSuccess] { onSuccess(&adapter); }));
}

}  // namespace Host
