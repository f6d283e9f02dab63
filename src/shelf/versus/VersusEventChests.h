#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "persistence/save/GivenOnce.h"

namespace Quenvale::Clans {

// Who has been given the chest for which event, told apart by the second in which it ended. Both the results
// screen and the calendar give it, and each chest is given once.
//
// A claim stands here from before the server hears of it until the chest is given: if the answer gets lost,
// the server still calls the reward taken later.
class VersusEventChests {
 public:
  struct Claim {
    std::int64_t end = 0;
    std::int32_t place = 0;  // of the player's clan

    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, end, place); }
  };

  void AddClaim(const Claim& claim);
  std::optional<Claim> FindClaim(std::int64_t end) const;
  bool HasOtherClaimsThan(std::int64_t end) const;
  void DropClaim(std::int64_t end);

  bool IsGiven(std::int64_t end) const { return given.Has(std::to_string(end)); }
  // Whether the player got it now. Whoever has to tell a server of it does so once it is saved.
  bool Give(std::int64_t end, const GameCore::Block<>& giveRewards, GameCore::Block<> onSaved);

  void Describe(Engine::Fields& field);

 private:
  std::vector<Claim> claims;
  GameCore::Features::Save::GivenOnce given;
};

}  // namespace Quenvale::Clans
