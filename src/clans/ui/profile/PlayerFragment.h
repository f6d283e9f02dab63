#pragma once

#include <string>

#include "clans/service/player/PlayerCore.h"
#include "ui/fragments/Fragment.h"

namespace Quenvale::Clans {

class PlayerFragment : public GameCore::Features::Screens::Fragments::Fragment {
 public:
  virtual GameCore::Features::Screens::PlayerFragmentKind Kind() const = 0;
  std::int32_t FragmentId() const final {
    return GameCore::Features::Screens::Utils::FragmentKindUtils::GetFragmentId(Kind());
  }
};

// Without options, the page PlayerFragmentKind::Player shows the player of this game.
class PlayerInfoOptions final : public GameCore::Features::Screens::Options::FragmentOptions {
 public:
  explicit PlayerInfoOptions(std::string playerId) : PlayerId(std::move(playerId)) {}

  std::string PlayerId;
};

// Throws if the game has no GameServerFeature.
GameServer::PlayerCore& ThePlayers();

}  // namespace Quenvale::Clans
