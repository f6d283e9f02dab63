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

// A new profile that failed may have reached the server all the same. Sends the player's present one until
// the server accepts it.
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
  // A player whose new id gets lost also loses his name and the clan that he joins next.
  gameServer->PlayerCore().UserRegistered.Add(*this, [this] { this->gameMediator.Save(true); });
}

bool PlayerManager::IsRegistered() const {
  return gameServer && gameServer->PlayerCore().Registered();
}

// The statistics are initialized later, so the score stays as it was saved.
Engine::Task<> PlayerManager::Initialize() {
  RestoreState(player);
  certainProfile = ProfileOf(player);
  player.UpdateWeeklyScore(TimeModule::ActualTime());
  if (!player.Id.empty() || !gameServer) co_return;
  // The start has already waited for the servers, and shall not wait again.
  if (GameCore::VORN::NoInternetConnection()) {
    GameCore::Logger::Warning(kPlayerManagerTag, "No connection");
  } else {
    co_await CreatePlayer();
  }
}

// If this fails, the next UpdatePlayer tries again.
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
  if (player.Id != known.Id) co_return;  // another request was faster
  player.Id = identity.Id;
  player.PrivateKey = identity.PrivateKey;
}

// Runs once for all UpdatePlayer calls that are refused at the same time. They try again in any case, so a
// failure shows there.
Engine::Task<> PlayerManager::Introduce() {
  co_await OutcomeOf(BringIdentity());
  introduction.Give({{}, Engine::Done()});
}

// An old key has another length and could be worked out by anybody, so the player gets a new one. It has to
// be on disk before the server gets it: otherwise a crash could leave him with a key that no longer fits.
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
  const bool isChange = ProfileOf(player) != wanted;  // otherwise the player is only sent again
  ProfileOf(player) = wanted;
  const auto end = co_await OutcomeOf(UpdatePlayer());
  if (!end.failure) {
    if (isChange) certainProfile = wanted;
    co_return OnPlayerInfoUpdate.Raise();
  }
  if (isChange && ProfileOf(player) == wanted) ProfileOf(player) = certainProfile;  // unless changed again
  if (isChange && IsRegistered()) SendAgainLater(*this);
  throw Failure(GameCore::kUnknownError, "");
}

void PlayerManager::UpdatePlayer(const std::string& nickname, const std::string& icon,
                                 const std::string& country, Block<> onSuccess, FailBlock onFail) {
  Report(UpdatePlayer(nickname, icon, country), std::move(onSuccess), std::move(onFail));
}

// Saves the old profile until the server has accepted the new one, as the player pays only then. If the game
// ends before, the next start sends the old one.
Engine::Json PlayerManager::GenerateSave() {
  PlayerState saved = player;
  ProfileOf(saved) = certainProfile;
  return SaveHelper::Write(saved);
}

}  // namespace Quenvale::Emberfield::Model
