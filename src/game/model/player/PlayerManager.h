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

// Keeps the player's record and makes him known to the game server. He gets his id there as soon as there is
// a connection; without one he plays on unknown. To a server that doesn't know him any more, or never did, he
// introduces himself with the id and the key that he has, and so stays who he is.
class PlayerManager final : public BaseSavableManager {
 public:
  PlayerManager(IGameMediator& gameMediator, GameCore::Features::Save::ISaveProvider& saves);

  std::string SaveKey() const override { return "player_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  const PlayerState& Player() const { return player; }
  const std::string& PlayerId() const { return player.Id; }  // empty: the server doesn't know him
  bool IsRegistered() const;                                 // under a name of his own
  // Opens the panel for that, and ends when the player has left it, or if there is none.
  Engine::Task<> RequestRegistration();

  // Sends the player as he is now. Who has no id gets it first. Fails if the server can't even say what time
  // it is.
  Engine::Task<> UpdatePlayer();
  void UpdatePlayer(GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // With this profile, which he keeps only if the server takes it.
  Engine::Task<> UpdatePlayer(std::string nickname, std::string icon, std::string country);
  void UpdatePlayer(const std::string& nickname, const std::string& icon, const std::string& country,
                    GameCore::Block<> onSuccess, GameCore::FailBlock onFail);
  // Takes over how far he has come by now.
  void UpdateWeeklyScores();

  void SetSubscriptionId(std::string id) { player.SubscriptionId = std::move(id); }
  void SetActiveBadge(const GameCore::ActiveBadge& badge) { player.ActiveBadge = badge; }
  void SetUnlockedBadges(std::vector<GameCore::PlayerBadge> badges) {
    player.UnlockedBadges = std::move(badges);
  }

  Engine::Event<> OnPlayerInfoUpdate;   // he has a new profile
  Engine::Event<> OnPlayerStateUpdate;  // he is about to be sent

 protected:
  Engine::Json GenerateSave() override;

 private:
  using Profile = std::tuple<std::string, std::string, std::string>;  // nickname, icon and country

  Engine::Task<> CreatePlayer();
  Engine::Task<> Introduce();
  Engine::Task<> BringIdentity();
  // Also with an id and a key that he has. The server may give him others.
  Engine::Task<> TakeIdentity(GameServer::PlayerIdentity known);

  GameCore::Features::Save::ISaveProvider& saves;
  GameServer::GameServerFeature* const gameServer;  // none if the settings leave it out
  PlayerState player;
  Profile certainProfile;  // without a change whose answer is still to come
  GameCore::SharedAnswer<> introduction;
};

}  // namespace Quenvale::Emberfield::Model
