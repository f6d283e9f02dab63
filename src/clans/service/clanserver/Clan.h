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

// A clan as the clan server describes it. What a later answer leaves out keeps its value, except Icon and
// IsDeleted.
struct Clan {
  static constexpr std::int64_t ValidTime = 120;  // seconds

  std::string Id;
  std::string Title;
  std::string Description;
  std::int32_t Amount = 0;  // number of members
  std::int32_t Capacity = 0;
  bool IsPublic = false;
  double Score = 0;
  std::int64_t WorldPlace = 0;  // place among all clans, from 1; 0 if unknown
  std::int64_t OldPlace = 0;
  std::int64_t LocalPlace = 0;  // place among the clans of the country
  std::int64_t CreateUtcDate = 0;
  double JoinRequirement = 0;  // the score that a player needs to join
  std::string Country;
  std::string Tag;
  bool IsDeleted = false;
  std::shared_ptr<GameCore::Icon> Icon;
  ClanUserList Users;  // the highest score first, with players who ask to join; empty before GetClan

  std::vector<GamePerk> Perks;              // raised by the clan; empty before GetClan
  std::vector<GameCore::ClanBadge> Badges;  // reached by the clan; empty before GetClan

  // Only set by a TimeTopResponse.
  double TimeTopScore = 0;
  std::int64_t TimeTopPlace = 0;

  std::int32_t JoinRequests = 0;             // number of Users who only ask to join
  std::optional<std::int64_t> LastSyncTime;  // Unix seconds

  Engine::Event<> OnUpdated;  // an answer of the server was read
  Engine::Event<> OnJoinRequestsCountChanged;

  std::shared_ptr<ClanUser> GetUser(std::string_view userId) const;  // null if not found
  ClanRole GetUserClanRole(std::string_view userId) const;
  std::int32_t GetUserPlace(std::string_view userId) const;  // by score, from 1; -1 if not found
  // Adds the user, or replaces his older record. Ignores users of other clans.
  void AddClanUser(const std::shared_ptr<ClanUser>& user);
  void RemoveUser(std::string_view playerId);
  // Call it after a user's role has changed.
  void CountUsersAgain();
  void RecalculateJoinRequests();
  void UpdateScore(const UpdateScoreAnswer& answer);

  bool IsRideHigherInTop() const { return OldPlace != 0 && WorldPlace != 0 && WorldPlace < OldPlace; }

  // Whether the clan was loaded recently.
  bool IsValid(std::int64_t currentTime) const {
    return LastSyncTime && currentTime - *LastSyncTime <= ValidTime;
  }
  void Apply(std::int64_t currentTime) { LastSyncTime = currentTime; }
  void Invalidate() { LastSyncTime.reset(); }

  void Describe(Engine::Fields& field);
};

using ClanList = std::vector<std::shared_ptr<Clan>>;

// The answer to GetClan. The clan's badges have a field of their own; without it, the clan keeps its old
// ones.
struct ViewedClan {
  std::shared_ptr<Clan> Record;

  bool IsComplete() const { return Record != nullptr; }
  void Describe(Engine::Fields& field);
};

// The fields that a player fills in when he founds or edits a clan.
struct ClanEdit {
  std::string adminId;  // the player's id
  std::string Title;
  std::optional<std::string> Description;  // nullopt: the clan keeps its description
  std::shared_ptr<GameCore::Icon> Icon = GameCore::Icon::CreateDefaultIcon();
  std::string Country;
  double JoinRequirement = 0;
  bool IsPublic = true;

  static ClanEdit Of(std::string adminId, const Clan& clan);
  ClanEdit Clone() const;  // also copies the icon
  // Compares everything except adminId.
  static bool Equals(const ClanEdit& one, const ClanEdit& other);
};

}  // namespace Quenvale::Clans
