#pragma once

#include <memory>
#include <string>

#include "clans/service/gameserver/GameServerParams.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/service/player/ProfileConfiguration.h"
#include "core/adapters/IGameAdapter.h"
#include "core/adapters/Icon.h"
#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "frame/Task.h"
#include "persistence/save/OwedPayment.h"

namespace Quenvale::GameServer {

class ServerConnection;

// The player has declined a payment or can't afford it. Screens don't report this as an error.
namespace PaymentErrorCodes {
inline constexpr std::int64_t Declined = -199;
inline constexpr std::int64_t NotEnough = -200;
}  // namespace PaymentErrorCodes

// Registers the player with a name, an icon and a country, which other players see, and lets him change them.
class PlayerCore {
 public:
  explicit PlayerCore(const GameServer::ProfileConfiguration& configuration) : configuration(configuration) {}

  bool Registered() const { return registered; }
  // A player who has registered with the clans counts as registered here too.
  void SynchronizeRegistration(bool registeredInClans) { registered |= registeredInClans; }

  // Both fail with -1 before a game is connected, RegisterPlayer also if the player is already registered,
  // UpdatePlayerRequest if he isn't. Without an icon, he gets the first one.
  void RegisterPlayer(const std::string& nickname, const GameCore::Icon* icon, const std::string& country,
                      GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Unless isFree is set, the player pays after success.
  Engine::Task<> UpdatePlayerRequest(const std::string& nickname, const GameCore::Icon* icon,
                                     const std::string& country, bool isFree);
  void UpdatePlayerRequest(const std::string& nickname, const GameCore::Icon* icon,
                           const std::string& country, bool isFree, GameCore::Block<> onSuccess,
                           GameCore::FailBlock onFail);

  // Checks that the player can pay, but takes nothing yet. With isAsked, he has to confirm; with
  // preferConfirmation, only if the parameters demand it.
  void PrepareHardCurrencySpending(double amount, bool preferConfirmation, GameCore::Block<> onSuccess,
                                   GameCore::FailBlock onFail);
  Engine::Task<> PreparePayment(double amount, bool isAsked);

  // Game() and ProfileCache() are null before this.
  void ConnectWithGame(GameCore::IGameAdapter& newGame, const ServerConnection& connection);
  GameCore::IGameAdapter* Game() const { return game; }
  PlayerProfileCache* ProfileCache() const { return profileCache.get(); }

  const GameServerParams& Params() const { return params; }
  void SetParams(const GameServerParams& newParams) { params = newParams; }
  const GameServer::ProfileConfiguration& ProfileConfiguration() const { return configuration; }

  void Describe(Engine::Fields& field);

  Engine::Event<> UserRegistered;
  Engine::Lifetime lifetime;

 private:
  Engine::Task<> Register(std::string nickname, std::string icon, std::string country);
  Engine::Task<> Update(std::string nickname, std::string icon, std::string country, bool isFree);
  GameCore::IGameAdapter& ConnectedGame() const;  // throws if no game is connected yet

  GameServerParams params;
  const GameServer::ProfileConfiguration& configuration;
  bool registered = false;
  GameCore::Features::Save::OwedPayment owed{GameCore::PlaceOfSpendResources::UpdatePlayer};
  std::weak_ptr<const int> update;  // expires when the player's last change has ended
  GameCore::IGameAdapter* game = nullptr;
  std::unique_ptr<PlayerProfileCache> profileCache;
};

}  // namespace Quenvale::GameServer
