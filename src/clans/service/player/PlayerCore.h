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

// Why a payment can't be prepared. Who meets them knows already, so no screen speaks of an error.
namespace PaymentErrorCodes {
inline constexpr std::int64_t Declined = -199;
inline constexpr std::int64_t NotEnough = -200;
}  // namespace PaymentErrorCodes

// Lets the player show himself to the others: he registers with a name, an icon and a country, and can change
// them later, for hard currency where the screen wants that.
class PlayerCore {
 public:
  explicit PlayerCore(const GameServer::ProfileConfiguration& configuration) : configuration(configuration) {}

  bool Registered() const { return registered; }
  // A player who has registered with the clans counts as registered here too.
  void SynchronizeRegistration(bool registeredInClans) { registered |= registeredInClans; }

  // Both fail with -1 if he is already registered, or not yet, and before there is a game. Without an icon
  // he gets the first one.
  void RegisterPlayer(const std::string& nickname, const GameCore::Icon* icon, const std::string& country,
                      GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // He pays once the server has taken the change.
  Engine::Task<> UpdatePlayerRequest(const std::string& nickname, const GameCore::Icon* icon,
                                     const std::string& country, bool isFree);
  void UpdatePlayerRequest(const std::string& nickname, const GameCore::Icon* icon,
                           const std::string& country, bool isFree, GameCore::Block<> onSuccess,
                           GameCore::FailBlock onFail);

  // Succeeds if the player has that much and, where he is asked first, agrees. Nothing is taken yet.
  void PrepareHardCurrencySpending(double amount, bool preferConfirmation, GameCore::Block<> onSuccess,
                                   GameCore::FailBlock onFail);
  Engine::Task<> PreparePayment(double amount, bool isAsked);

  // These come with the game.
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
  GameCore::IGameAdapter& ConnectedGame() const;  // throws if there is none yet

  GameServerParams params;
  const GameServer::ProfileConfiguration& configuration;
  bool registered = false;
  GameCore::Features::Save::OwedPayment owed{GameCore::PlaceOfSpendResources::UpdatePlayer};
  std::weak_ptr<const int> update;  // is held as long as the player's last change is under way
  GameCore::IGameAdapter* game = nullptr;
  std::unique_ptr<PlayerProfileCache> profileCache;
};

}  // namespace Quenvale::GameServer
