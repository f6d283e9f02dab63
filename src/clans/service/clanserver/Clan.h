#pragma once

#include <cstdint>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "clans/modules/perks/GamePerk.h"
#include "clans/service/members/ClanUser.h"
#include "core/adapters/Badges.h"
#include "core/adapters/Icon.h"
#include "data/Fields.h"
#include "events/Event.h"

namespace Quenvale::Clans {

struct UpdateScoreAnswer;

// A clan as the clan server describes it. Read again, it keeps what the answer leaves out.
struct Clan {
  static constexpr std::int64_t ValidTime = 120;  // seconds

  std::string Id;
  std::string Title;
  std::string Description;
  std::int32_t Amount = 0;  // of its members
  std::int32_t Capacity = 0;
  bool IsPublic = false;
  double Score = 0;
  std::int64_t WorldPlace = 0;  // in the top, from 1 on; 0: none
  std::int64_t OldPlace = 0;
  std::int64_t LocalPlace = 0;  // in its country
  std::int64_t CreateUtcDate = 0;
  double JoinRequirement = 0;  // the score of who may join
  std::string Country;
  std::string Tag;
  bool IsDeleted = false;
  std::shared_ptr<GameCore::Icon> Icon;
  ClanUserList
      Users;  // who has the highest score first, among them who asks to join; empty in lists of clans

  std::vector<GamePerk> Perks;              // that it has raised; empty in lists of clans
  std::vector<GameCore::ClanBadge> Badges;  // that it has reached; empty in lists of clans

  // In the top of a day or a week.
  double TimeTopScore = 0;
  std::int64_t TimeTopPlace = 0;

  std::int32_t JoinRequests = 0;             // how many of the users only ask to join
  std::optional<std::int64_t> LastSyncTime;  // Unix seconds

  Engine::Event<> OnUpdated;  // it was read again
  Engine::Event<> OnJoinRequestsCountChanged;

  std::shared_ptr<ClanUser> GetUser(std::string_view userId) const;  // or none
  ClanRole GetUserClanRole(std::string_view userId) const;
  std::int32_t GetUserPlace(std::string_view userId) const;  // by score, from 1 on; -1 for others
  // Takes the place of an older record of the same member. Ignores who is in another clan.
  void AddClanUser(const std::shared_ptr<ClanUser>& user);
  void RemoveUser(std::string_view playerId);
  // After somebody's role has changed: members, and who asks to join.
  void CountUsersAgain();
  void RecalculateJoinRequests();
  void UpdateScore(const UpdateScoreAnswer& answer);

  bool IsRideHigherInTop() const { return OldPlace != 0 && WorldPlace != 0 && WorldPlace < OldPlace; }

  // Whether what it says is recent.
  bool IsValid(std::int64_t currentTime) const {
    return LastSyncTime && currentTime - *LastSyncTime <= ValidTime;
  }
  void Apply(std::int64_t currentTime) { LastSyncTime = currentTime; }
  void Invalidate() { LastSyncTime.reset(); }

  void Describe(Engine::Fields& field);
};

using ClanList = std::vector<std::shared_ptr<Clan>>;

// A clan as its page shows it. The server sends the badges beside it; without them it keeps those that it
// has.
struct ViewedClan {
  std::shared_ptr<Clan> Record;

  bool IsComplete() const { return Record != nullptr; }
  void Describe(Engine::Fields& field);
};

// The fields that a player fills in when he founds or edits a clan.
struct ClanEdit {
  std::string adminId;  // who does
  std::string Title;
  std::optional<std::string> Description;  // none leaves a clan the one that it has
  std::shared_ptr<GameCore::Icon> Icon = GameCore::Icon::CreateDefaultIcon();
  std::string Country;
  double JoinRequirement = 0;
  bool IsPublic = true;

  static ClanEdit Of(std::string adminId, const Clan& clan);
  ClanEdit Clone() const;  // with an icon of its own
  // Whether both write the same, whoever does.
  static bool Equals(const ClanEdit& one, const ClanEdit& other);
};

}  // namespace Quenvale::Clans
