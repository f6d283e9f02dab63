#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "clans/service/clanserver/Clan.h"
#include "core/results/Callbacks.h"
#include "data/Names.h"
#include "ui/fragments/FragmentToOpen.h"
#include "ui/fragments/FragmentsSystem.h"
#include "widgets/Button.h"

// Functions that open the pages of the clans, and their options:
//
//   ShowClanTop(System(), TopTargetType::Clans, TopType::Recommendations);
namespace Quenvale::Clans {

using GameCore::Features::Screens::ClanFragmentKind;
using GameCore::Features::Screens::Fragments::FragmentsSystem;
using GameCore::Features::Screens::Options::FragmentOptions;

enum class TopTargetType : std::int32_t { Clans = 0, Players = 1 };
ENGINE_NAMES(TopTargetType, Clans, Players)
enum class TopType : std::int32_t { Local = 0, World = 1, Recommendations = 2 };
ENGINE_NAMES(TopType, Local, World, Recommendations)

class ClanTopOptions final : public FragmentOptions {
 public:
  TopTargetType Target = TopTargetType::Clans;
  TopType Type = TopType::Local;
};

// The tabs of a clan's page, which has none for Upgrades.
enum class InfoType : std::int32_t { Info = 0, Users = 1, Requests = 2, Upgrades = 3, Badges = 4 };

class ClanInfoOptions final : public FragmentOptions {
 public:
  std::shared_ptr<Clan> ShownClan;
  InfoType Tab = InfoType::Info;
};

// For a player's page. User and ShownClan may be null.
class ProfileOptions final : public FragmentOptions {
 public:
  std::string PlayerId;
  std::shared_ptr<ClanUser> User;
  std::shared_ptr<Clan> ShownClan;
};

// The page that founds or edits a clan calls one of these and closes: after a success, or once the player
// gets or loses his clan.
class ClanEditOptions final : public FragmentOptions {
 public:
  GameCore::Block<> OnClanCreateOrUpdate;
  GameCore::Block<> OnClanDelete;
};

// These return whether the page was opened.
bool ShowClanTop(const FragmentsSystem& system, TopTargetType target, TopType type);
bool ShowClanInfo(const FragmentsSystem& system, std::shared_ptr<Clan> clan, InfoType tab = InfoType::Info);
bool ShowPlayerInfo(const FragmentsSystem& system, std::string playerId, std::shared_ptr<ClanUser> user = {},
                    std::shared_ptr<Clan> clan = {});
bool ShowClanEdit(const FragmentsSystem& system, GameCore::Block<> onClanCreateOrUpdate = {},
                  GameCore::Block<> onClanDelete = {});

// Whether players can invite others into this game.
bool HasInvites();

// Lets a button open a page. Removes the button if the page has no FragmentOpener.
template <class Kind, class Owner>
void LetOpen(const Engine::Ref<Engine::Button>& button, Kind page, const Owner& owner,
             std::function<void()> open) {
  if (!button) return;
  if (GameCore::Features::Screens::Fragments::FragmentOpener::Knows(page)) {
    button->Clicked.Add(owner, std::move(open));
  } else {
    Engine::Destroy(button->Object());
  }
}

// LetOpen for the page of invites, which also needs HasInvites.
template <class Owner>
void LetInvite(const Engine::Ref<Engine::Button>& button, const Owner& owner, std::function<void()> open) {
  if (button && !HasInvites()) return Engine::Destroy(button->Object());
  LetOpen(button, ClanFragmentKind::Invites, owner, std::move(open));
}

}  // namespace Quenvale::Clans
