#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "clans/modules/perks/PerksStorageState.h"
#include "clans/service/clanserver/CommandParts.h"
#include "clans/service/members/ClanAnswers.h"

namespace Quenvale::Clans::Commands {

struct GetPerksAndSpheres {
  static constexpr std::string_view kName = "clan/get-perks";
  using Answer = GetPerksAndSpheresAnswer;

  std::string PlayerId;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) { field("player_id", PlayerId); }
};

struct LevelUpPerk {
  static constexpr std::string_view kName = "clan/spend-perk";
  using Answer = LevelUpPerkAnswer;

  std::string PlayerId;
  std::int64_t PerkId = 0;
  // The level that the perk is to reach. If it has this level already, nothing happens. So a second press or
  // a retry after a lost answer costs nothing.
  std::optional<std::int32_t> Level;

  std::string_view Problem() const { return PerkId < 0 ? "No required data" : NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId + std::to_string(PerkId)); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    field("perk_id", PerkId);
    field("level", Level);
  }
};

// Gives back all points spent on perks, but only once for the same ResetId.
struct ResetPerks {
  static constexpr std::string_view kName = "clan/reset-perks";
  static constexpr std::string_view kAnswer = "successful";
  using Answer = bool;

  std::string PlayerId;
  std::string ResetId;

  std::string_view Problem() const { return NeedsAll({PlayerId}); }
  Signature Signed() const { return ByPlayer(PlayerId, PlayerId); }
  void Describe(Engine::Fields& field) {
    field("player_id", PlayerId);
    UnlessEmpty(field, "reset_id", ResetId);
  }
};

// The perks of the clans in which these players are.
struct GetUserPerksInfo {
  static constexpr std::string_view kName = "clan-user/perk-list";
  static constexpr std::string_view kAnswer = "players";
  using Answer = std::vector<PlayerPerkInfo>;

  std::vector<std::string> PlayerIds;

  bool AsksNothing() const { return PlayerIds.empty(); }
  Signature Signed() const { return Unsigned(); }
  void Describe(Engine::Fields& field) { field("player_ids", PlayerIds); }
};

}  // namespace Quenvale::Clans::Commands
