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

// What designers decide about the clans. Panels and pages enter themselves, see FragmentOpener.
struct ClansConfiguration {
  std::string serverApiVersion = "1.0.0";
  Engine::Settings<GameCore::PredefinedIconsContainer> clanIcons;
  // Among which scores a clan chooses what it asks of newcomers.
  double minScoreInviteRequirement = 0;
  double maxScoreInviteRequirement = 0;
  double stepScoreInviteRequirement = 0;
  bool gplayEnabled = false;  // the landing page leads to achievements and leaders
  bool appStoreEnabled = false;
  // A tap on a player leads on at once, without asking what to do with him.
  bool clanInfoFragmentNotOpenContext = false;
  Engine::Settings<UserBadgePackConfig> playerBadgesConfig;
  Engine::Settings<ClanBadgePackConfig> clanBadgesConfig;
  Engine::Settings<PerksConfig> perksConfig;
  ClanModulesConfig modulesConfig;
  ClanEventsSettings clanEvents;
  Engine::Template landigGameSection;  // none: the landing shows nothing of the game
  // The clan's chat.
  Engine::Settings<ClanChatMessageViewsContainer> clanChatMessages;
  Engine::Settings<GlobalChatMessageViewsContainer> globalChatMessages;
  Engine::Settings<GlobalChatConfiguration> globalChatConfiguration;
  Engine::Settings<ChatRoleParams> chatRoleConfiguration;
  Engine::Settings<FeedFiltersConfiguration> feedFilterConfiguration;
  Engine::Settings<PushConfig> pushConfiguration;
  // Under it stand the ways to resources, and what the game adds there: a RequestController with a
  // FeedCustomActionButtonController, and a FeedCustomActionController. Most games have neither.
  Engine::Template feedActionBar;
  Engine::Template feedCustomActionController;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Clans
