#pragma once

#include <string>
#include <tuple>
#include <vector>

#include "core/results/SharedAnswer.h"
#include "events/Event.h"
#include "game/model/BaseSavableManager.h"
#include "game/model/player/PlayerState.h"

namespace Quenvale::GameCore::Features::Save {
class ISaveProvider;
}
namespace Quenvale::GameServer {
class GameServerFeature;
struct PlayerIdentity;
}  // namespace Quenvale::GameServer

namespace Quenvale::Emberfield::Model {

// Keeps the player's record and sends it to the game server, which gives him an id. A server that doesn't
// know this id gets it with his key, so that he stays the same player.
class PlayerManager final : public BaseSavableManager {
 public:
  PlayerManager(IGameMediator& gameMediator, GameCore::Features::Save::ISaveProvider& saves);

  std::string SaveKey() const override { return "player_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  const PlayerState& Player() const { return player; }
  const std::string& PlayerId() const { return player.Id; }  // empty until the server gives him one
  bool IsRegistered() const;                                 // under a name of his own
  // Opens the registration panel unless the player is registered, and ends when he has left it.
  Engine::Task<> RequestRegistration();

  // Sends the player's present record to the server. First gets the server's time and the player's id if they
  // are missing.
  Engine::Task<> UpdatePlayer();
  void UpdatePlayer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Sends the player with a new profile, which he keeps only if the server accepts it.
  Engine::Task<> UpdatePlayer(std::string nickname, std::string icon, std::string country);
  void UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                    GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Updates the player's total and weekly score from the statistics.
  void UpdateWeeklyScores();

  void SetSubscriptionId(std::string id) { player.SubscriptionId = std::move(id); }
  void SetActiveBadge(const GameCore::ActiveBadge& badge) { player.ActiveBadge = badge; }
  void SetUnlockedBadges(std::vector<GameCore::PlayerBadge> badges) {
    player.UnlockedBadges = std::move(badges);
  }

  Engine::Event<> OnPlayerInfoUpdate;   // the server has accepted his profile
  Engine::Event<> OnPlayerStateUpdate;  // his record is about to be sent

 protected:
  Engine::Json GenerateSave() override;

 private:
  using Profile = std::tuple<std::string, std::string, std::string>;  // nickname, icon and country

  Engine::Task<> CreatePlayer();
  Engine::Task<> Introduce();
  Engine::Task<> BringIdentity();
  // Gets the player's id and key from the server. They may differ from those that are `known`.
  Engine::Task<> TakeIdentity(GameServer::PlayerIdentity known);

  GameCore::Features::Save::ISaveProvider& saves;
  GameServer::GameServerFeature* const gameServer;  // null if the settings leave it out
  PlayerState player;
  Profile certainProfile;  // the last one that the server has accepted
  GameCore::SharedAnswer<> introduction;
};

}  // namespace Quenvale::Emberfield::Model
