#pragma once

#include <cstdint>
#include <optional>
#include <vector>

#include "persistence/save/GivenOnce.h"

namespace Quenvale::Clans {

// Gives the player his chest for an event only once, although the results screen and the calendar both offer
// it. Events are told apart by the second in which they ended.
//
// A claim is kept from before the server is asked until the chest is given. So if the server's answer gets
// lost, the player still gets his chest later.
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
  // Returns false if the player has the chest already. `onSaved` is called once it is saved, even then.
  bool Give(std::int64_t end, const GameCore::Block<>& giveRewards, GameCore::Block<> onSaved);

  void Describe(Engine::Fields& field);

 private:
  std::vector<Claim> claims;
  GameCore::Features::Save::GivenOnce given;
};

}  // namespace Quenvale::Clans
