#pragma once

#include <string>

#include "clans/modules/badges/BadgeConfigs.h"
#include "clans/service/core/ClanEventsSettings.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "data/Settings.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

class ChatRoleParams;
class ClanChatMessageViewsContainer;
class FeedFiltersConfiguration;
class GlobalChatConfiguration;
class GlobalChatMessageViewsContainer;
class PushConfig;
struct PerksConfig;

// Which modules the clans of this game have. Pings are always there.
struct ClanModulesConfig {
  bool clanBadgesModuleEnable = false;
  bool userBadgesModuleEnable = false;
  bool stickersModuleEnable = false;
  bool warehouseModuleEnable = false;
  bool globalChatModuleEnable = true;
  bool perksModuleEnable = false;
  bool eventsModuleEnable = false;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, clanBadgesModuleEnable, userBadgesModuleEnable, stickersModuleEnable,
                  warehouseModuleEnable, globalChatModuleEnable, perksModuleEnable, eventsModuleEnable);
  }
};

// What designers decide about the clans. For pages see FragmentOpener, for panels ClanPanelsController.
struct ClansConfiguration {
  std::string serverApiVersion = "1.0.0";
  Engine::Settings<GameCore::PredefinedIconsContainer> clanIcons;
  // The scores that a clan can demand from new members.
  double minScoreInviteRequirement = 0;
  double maxScoreInviteRequirement = 0;
  double stepScoreInviteRequirement = 0;
  bool gplayEnabled = false;  // cards for achievements and leaderboards, which lead nowhere yet
  bool appStoreEnabled = false;
  // On a clan's page, a tap on a member opens his profile, never a menu.
  bool clanInfoFragmentNotOpenContext = false;
  Engine::Settings<UserBadgePackConfig> playerBadgesConfig;
  Engine::Settings<ClanBadgePackConfig> clanBadgesConfig;
  Engine::Settings<PerksConfig> perksConfig;
  ClanModulesConfig modulesConfig;
  ClanEventsSettings clanEvents;
  Engine::Template landigGameSection;  // an optional GameSection
  // The chats.
  Engine::Settings<ClanChatMessageViewsContainer> clanChatMessages;
  Engine::Settings<GlobalChatMessageViewsContainer> globalChatMessages;
  Engine::Settings<GlobalChatConfiguration> globalChatConfiguration;
  Engine::Settings<ChatRoleParams> chatRoleConfiguration;
  Engine::Settings<FeedFiltersConfiguration> feedFilterConfiguration;
  Engine::Settings<PushConfig> pushConfiguration;
  // Optional buttons below the clan's chat. feedActionBar needs a RequestController and a
  // FeedCustomActionButtonController, which shows the game's own buttons from feedCustomActionController.
  Engine::Template feedActionBar;
  Engine::Template feedCustomActionController;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
