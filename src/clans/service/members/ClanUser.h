#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/members/ClanRole.h"
#include "core/adapters/Icon.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

// For which messages in the clan a member gets notifications.
enum class PushType : std::int32_t { Disabled = 0, Enabled = 1, OnlyAnswers = 2 };

// A member of a clan, or a player who asks to join it. Fields that are missing in a later answer keep their
// values. Only the battle is reset if it is missing.
struct ClanUser {
  std::string Id;
  std::string ClanId;
  ClanRole Role = ClanRole::None;
  std::int64_t OnlineDate = 0;  // Unix seconds, like JoinDate
  std::int64_t JoinDate = 0;
  double Score = 0;
  std::uint64_t DonationCount = 0;
  std::int64_t DonationsGiven = 0;
  std::int64_t DonationsRequested = 0;
  PushType PushesStatus = PushType::Disabled;
  std::int64_t BattleId = -1;
  double BattleStartScore = 0;
  double BattleScore = 0;

  void Promote() { Role = ClanRoleUtils::Promote(Role); }
  void Demote() { Role = ClanRoleUtils::Demote(Role); }

  void Describe(Engine::Fields& field);
};

// The orders of member lists: whether x comes before y.
bool SortById(const ClanUser& x, const ClanUser& y);
bool SortByScore(const ClanUser& x, const ClanUser& y);        // the highest first
bool SortByBattleScore(const ClanUser& x, const ClanUser& y);  // the highest first; equal scores by id

using ClanUserList = std::vector<std::shared_ptr<ClanUser>>;

// Fills the list from the records of an answer, in their order. Users who are already in it keep their
// objects, so that screens show their new data.
void ReadAgain(ClanUserList& users, const Engine::Json& records);

// How a player stands with his clan.
enum class UserStatus : std::int32_t { InClan = 0, Kicked = 1, Left = 2, NoClan = 3, ClanDisbanded = 4 };

// The clan server's answer about a player.
struct ClanUserAnswer {
  UserStatus Status = UserStatus::InClan;
  ClanUser User;  // empty if the player is in no clan
  // About the player's last clan. KickerId is the player who kicked him or disbanded the clan.
  std::string ClanTitle;
  std::string KickerId;
  std::shared_ptr<GameCore::Icon> ClanIcon;
  std::string LastChangeId;  // ChangeId of the player's last UpdateClan

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
