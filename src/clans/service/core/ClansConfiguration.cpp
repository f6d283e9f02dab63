/*
 * Names the fields of ClansConfiguration for the engine. The perks, chat and push headers are
 * included here because the configuration's own header only declares those types ahead.
 */
#include "clans/service/core/ClansConfiguration.h"

#include "clans/modules/perks/PerksConfig.h"
#include "clans/ui/chat/filter/FeedFiltersConfiguration.h"
#include "clans/ui/chat/messages/ChatRoleParams.h"
#include "clans/ui/chat/messages/MessageViewsContainer.h"
#include "clans/ui/chat/push/PushConfig.h"
#include "clans/ui/global/GlobalChatConfiguration.h"

namespace Quenvale::Clans {

void ClansConfiguration::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, serverApiVersion, clanIcons, minScoreInviteRequirement, maxScoreInviteRequirement,
                stepScoreInviteRequirement, gplayEnabled, appStoreEnabled, clanInfoFragmentNotOpenContext,
                playerBadgesConfig, clanBadgesConfig, perksConfig, modulesConfig, clanEvents,
                landigGameSection);
  // The second half, mostly for the chats. A new field has to be added to one of these two lists,
  // or Describe will not pass it on.
  ENGINE_FIELDS(field, clanChatMessages, globalChatMessages, globalChatConfiguration, chatRoleConfiguration,
                feedFilterConfiguration, pushConfiguration, feedActionBar, feedCustomActionController);
}

}  // namespace Quenvale::Clans
