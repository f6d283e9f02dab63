#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/members/ClanUser.h"
#include "core/adapters/Icon.h"
#include "data/Fields.h"

namespace Quenvale::Clans {

// A clan as the clan server describes it. Read again, it keeps what the answer leaves out.
struct Clan {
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

  // In the top of a day or a week.
  double TimeTopScore = 0;
  std::int64_t TimeTopPlace = 0;

  void Describe(Engine::Fields& field);
};

using ClanList = std::vector<std::shared_ptr<Clan>>;

// The fields that a player fills in when he founds or edits a clan.
struct ClanEdit {
  std::string adminId;  // who does
  std::string Title;
  std::optional<std::string> Description;  // none leaves a clan the one that it has
  std::shared_ptr<GameCore::Icon> Icon = GameCore::Icon::CreateDefaultIcon();
  std::string Country;
  double JoinRequirement = 0;
  bool IsPublic = true;
};

}  // namespace Quenvale::Clans
