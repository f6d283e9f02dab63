#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/members/ClanRole.h"
#include "core/adapters/Icon.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

// Of which messages of the clan a member wants to be told when the game is closed.
enum class PushType : std::int32_t { Disabled = 0, Enabled = 1, OnlyAnswers = 2 };

// A member of a clan, or a player who asks to join it. Read again, it keeps what the answer leaves out, but
// for the battle: without one there, the member is in none.
struct ClanUser {
  std::string Id;
  std::string ClanId;
  ClanRole Role = ClanRole::None;
  std::int64_t OnlineDate = 0;  // Unix seconds, as JoinDate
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

// The orders of member lists: whether the first comes before the other.
bool SortById(const ClanUser& x, const ClanUser& y);
bool SortByScore(const ClanUser& x, const ClanUser& y);        // the highest first
bool SortByBattleScore(const ClanUser& x, const ClanUser& y);  // the same, and by id where both have as much

using ClanUserList = std::vector<std::shared_ptr<ClanUser>>;

// Fills the list from the records of an answer, in their order. Whoever was in it stays the same object, so
// that all who show him see what is new.
void ReadAgain(ClanUserList& users, const Engine::Json& records);

// How a player stands with his clan.
enum class UserStatus : std::int32_t { InClan = 0, Kicked = 1, Left = 2, NoClan = 3, ClanDisbanded = 4 };

// The clan server's answer about a player.
struct ClanUserAnswer {
  UserStatus Status = UserStatus::InClan;
  ClanUser User;  // as long as he is in a clan
  // Of the clan in which he was; who kicked him is a player's id.
  std::string ClanTitle;
  std::string KickerId;
  std::shared_ptr<GameCore::Icon> ClanIcon;
  std::string LastChangeId;  // of his last change of any clan

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
