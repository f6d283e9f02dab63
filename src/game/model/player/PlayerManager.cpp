#include "game/model/player/PlayerManager.h"

#include <tuple>

#include "backend/VORN.h"
#include "clans/service/gameserver/Commands.h"
#include "clans/service/gameserver/GameServerFeature.h"
#include "core/host/QVGC.h"
#include "core/results/Answer.h"
#include "core/results/Logger.h"
#include "game/model/IGameMediator.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/statistics/StatisticManager.h"
#include "libs/network/ErrorCode.h"
#include "libs/security/Security.h"
#include "motion/Motion.h"
#include "persistence/save/ISaveProvider.h"
#include "text/Format.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Emberfield::Model {
namespace {

using GameCore::Answer;
using GameCore::Block;
using GameCore::FailBlock;
using GameCore::Failure;
using GameCore::OutcomeOf;
using GameCore::Report;
using GameCore::Features::Chronometer::TimeModule;
using GameServer::PlayerIdentity;

constexpr std::string_view kPlayerManagerTag = "PlayerManager";

auto ProfileOf(PlayerState& player) {
  return std::tie(player.Nick, player.Icon, player.Country);
}

// The server may have taken a profile whose answer got lost. The others shall see the player as he sees
// himself.
void SendAgainLater(PlayerManager& player) {
  constexpr float kPause = 60;  // seconds
  Engine::StopMotions(player);
  Engine::AfterRealTime(player, kPause, [&player] {
    player.UpdatePlayer({}, Engine::Bound(player, [&player](auto&&...) { SendAgainLater(player); }));
  });
}

}  // namespace

PlayerManager::PlayerManager(IGameMediator& gameMediator, GameCore::Features::Save::ISaveProvider& saves)
    : BaseSavableManager(gameMediator),
      saves(saves),
      gameServer(GameServer::GameServerFeatureExtensions::GameServer(*GameCore::QVGC::Features())) {
  if (!gameServer) return;
  // With his id he would lose his name, and the clan that he joins next.
  gameServer->PlayerCore().UserRegistered.Add(*this, [this] { this->gameMediator.Save(true); });
}

bool PlayerManager::IsRegistered() const {
  return gameServer && gameServer->PlayerCore().Registered();
}

// The score stays that of the save: the statistics are read later.
Engine::Task<> PlayerManager::Initialize() {
  RestoreState(player);
  certainProfile = ProfileOf(player);
  player.UpdateWeeklyScore(TimeModule::ActualTime());
  if (!player.Id.empty() || !gameServer) co_return;
  // The start has waited for the servers already, and shall not wait again.
  if (GameCore::VORN::NoInternetConnection()) {
    GameCore::Logger::Warning(kPlayerManagerTag, "No connection");
  } else {
    co_await CreatePlayer();
  }
}

// If it fails, whoever sends the player next tries again.
Engine::Task<> PlayerManager::CreatePlayer() {
  try {
    co_await TakeIdentity({});
  } catch (const Failure& failure) {
    GameCore::Logger::Warning(kPlayerManagerTag,
                              Engine::Format("Creation error: {0} - {1}", failure.Code(), failure.what()));
  }
}

Engine::Task<> PlayerManager::TakeIdentity(PlayerIdentity known) {
  const PlayerIdentity identity =
      co_await Answer(*this, gameServer->Connection().Ask(GameServer::Commands::CreatePlayer{known}));
  if (identity.Id.empty() || identity.PrivateKey.empty()) {
    throw Failure(GameCore::kUnknownError, "Failed to receive id");
  }
  if (player.Id != known.Id) co_return;  // somebody else has asked too, and was faster
  player.Id = identity.Id;
  player.PrivateKey = identity.PrivateKey;
}

// Once for all who were refused at the same time. Whether it has worked shows when they send him again.
Engine::Task<> PlayerManager::Introduce() {
  co_await OutcomeOf(BringIdentity());
  introduction.Give({{}, Engine::Done()});
}

// An old key could be worked out by anybody, so he draws a new one. That has to be on disk before the server
// has it: otherwise a crash would leave him with a key that no longer fits.
Engine::Task<> PlayerManager::BringIdentity() {
  if (player.PrivateKey.size() != GameCore::Security::privateKeyLength) {
    player.PrivateKey = GameCore::Security::NewPrivateKey();
    co_await Answer<>(*this, [this](auto onSaved) {
      saves.WhenSaved(onSaved);
      gameMediator.Save(true);
    });
  }
  co_await TakeIdentity({player.Id, player.PrivateKey});
  gameMediator.Save(true);
}

Engine::Task<> PlayerManager::RequestRegistration() {
  using namespace GameCore::Features::Screens;
  auto* screens = ScreensFeatureExtensions::Screens(*GameCore::QVGC::Features());
  const bool isTooEarly = TimeModule::TotalTime() < player.RegistrationAttemptTime;
  if (!screens || !gameServer || IsRegistered() || isTooEarly) co_return;

  player.RegistrationAttemptTime = TimeModule::TotalTime();
  co_await Answer<>(*this, [&](auto onEnd) {
    auto options = std::make_shared<Panels::PlayerRegisterPanelOptions>();
    options->RegistrationSuccessHandler = options->RegistrationCancelHandler = onEnd;
    screens->CoreScreensSystem().OpenRegistration(options);
  });
}

void PlayerManager::UpdateWeeklyScores() {
  player.Score = gameMediator.StatisticManager().GetAhievementData(AchievementType::LevelAchieved);
  player.UpdateWeeklyScore(TimeModule::ActualTime());
}

// Who has started without a server asks it first for what the start could not have.
Engine::Task<> PlayerManager::UpdatePlayer() {
  if (!TimeModule::IsValid()) co_await Answer(*this, TimeModule::AskServer());
  if (player.Id.empty() && gameServer) co_await CreatePlayer();
  const bool canBeSent = gameServer && !player.Id.empty() && TimeModule::IsValid();
  if (!canBeSent) throw Failure(GameCore::kUnknownError, "");
  UpdateWeeklyScores();
  player.HardCurrency = gameMediator.CurrencyManager().GetCurrencyAmount(CurrencyType::Crystals);
  OnPlayerStateUpdate.Raise();
  const auto send = [this] {
    return Answer(*this, gameServer->Connection().UpdatePlayer(player, player.Id, player.Id));
  };
  try {
    co_await send();
    co_return;
  } catch (const Failure& failure) {
    const bool isUnknown = failure.Code() == static_cast<std::int64_t>(HomeServer::ErrorCode::UnknownPlayer);
    if (!isUnknown) throw;
  }
  co_await introduction.Get([this] { return Introduce(); });
  co_await send();
}

void PlayerManager::UpdatePlayer(Block<> onSuccess, FailBlock onFail) {
  Report(UpdatePlayer(), std::move(onSuccess), std::move(onFail));
}

Engine::Task<> PlayerManager::UpdatePlayer(std::string nickname, std::string icon, std::string country) {
  const Profile wanted(nickname, icon, country);
  const bool isChange = ProfileOf(player) != wanted;  // others only send him once more
  ProfileOf(player) = wanted;
  const auto end = co_await OutcomeOf(UpdatePlayer());
  if (!end.failure) {
    if (isChange) certainProfile = wanted;
    co_return OnPlayerInfoUpdate.Raise();
  }
  if (isChange && ProfileOf(player) == wanted) ProfileOf(player) = certainProfile;  // he has chosen no other
  if (isChange && IsRegistered()) SendAgainLater(*this);
  throw Failure(GameCore::kUnknownError, "");
}

void PlayerManager::UpdatePlayer(const std::string& nickname, const std::string& icon,
                                 const std::string& country, Block<> onSuccess, FailBlock onFail) {
  Report(UpdatePlayer(nickname, icon, country), std::move(onSuccess), std::move(onFail));
}

// He pays for a new profile when the answer comes. Who ends the game before that still has the old one, and
// the next start sends it.
Engine::Json PlayerManager::GenerateSave() {
  PlayerState saved = player;
  ProfileOf(saved) = certainProfile;
  return SaveHelper::Write(saved);
}

}  // namespace Quenvale::Emberfield::Model
