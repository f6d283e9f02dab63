#include "clans/ui/ClanPanelsController.h"
#include "clans/ui/chat/messages/ClanChatMessage.h"
#include "clans/ui/landing/LandingFeedController.h"
#include "host/HostRuns.h"
#include "server/clans/ClanFeed.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Engine::Json;

class ClanChatRuns : public HostRuns {
 protected:
  // Writes a message into the chat, and entries that need modules or a newer game.
  void WriteNews() {
    using enum ClanChatFeedItemType;
    const std::string player = TheClans().State().Game()->PlayerId();
    const std::string clan = TheClans().State().Clan()->Id;
    Quenvale::HomeServer::Database database(server.setup.dataFolder / "server.db");
    const auto write = [&](const char* name, ClanChatFeedItemType type, const char* info) {
      names[Quenvale::HomeServer::Write({{}, 1700000000, database, server.setup},
                                        {clan, type, player, {}, Json::Parse(info)})] = name;
    };
    write("hello", Message, R"({ "message": "Hello!" })");
    constexpr auto kNewerType = static_cast<ClanChatFeedItemType>(350);
    for (int i = 0; i < 30; ++i) write("something newer", kNewerType, "{}");
    write("badge", PlayerBadge, R"({ "badge_id": "player_life_time", "level": 1 })");
    write("newer badge", PlayerBadge, R"({ "badge_id": "of_tomorrow", "level": 1 })");
    write("clan badge", ClanBadge, R"({ "badge_id": "clan_members", "level": 1 })");
    write("newer clan badge", ClanBadge, R"({ "badge_id": "clan_members", "level": 99 })");
    write("sticker", StickerMessage, R"({ "sticker_id": "mudling_lands" })");
    write("newer sticker", StickerMessage, R"({ "sticker_id": "of_tomorrow" })");
    write("request", ResourceRequest, R"({ "resource_type": 1, "resource_id": 1, "value": 30 })");
    write("points", SpendPerk, R"({ "points": 3 })");
    write("perk", SpentPerk, R"({ "perk_id": 1, "level": 2 })");
  }

  // The chat with these modules alone, and without buttons of the game's own below it.
  std::string ChatWith(const std::vector<std::string>& modules) {
    Json modulesConfig = Json::Object({{"globalChatModuleEnable", false}});
    for (const char* module : {"userBadges", "clanBadges", "stickers", "warehouse", "perks", "events"}) {
      const bool isEnabled = std::ranges::find(modules, module) != modules.end();
      modulesConfig.Set(std::string(module) + "ModuleEnable", isEnabled);
    }
    const Json configuration =
        Json::Object({{"modulesConfig", modulesConfig}, {"feedCustomActionController", nullptr}});
    const ScratchFolder changes;
    Engine::CreateFolder(changes.path / "features");
    Engine::WriteFile(changes.path / "features" / "clans.json",
                      Json::Object({{"configuration", configuration}}).Text());
    assets.Add(changes.path);
    Play(60);
    FindClanPanels()->Open();
    Pass(3);
    return Shown();
  }

  // What is shown, the oldest first.
  std::string Shown() {
    using Quenvale::GameCore::Views::CatalogSpriteView;
    std::string shown;
    auto& feed = FindClanPanels()->CurrentPanel()->Object().GetBelow<LandingFeedController>();
    for (const auto& message : feed.Object().AllBelow<ClanChatMessage>()) {
      shown += (shown.empty() ? "" : ", ") + names[message->Item()->id];
      for (const auto& picture : message->Object().AllBelow<CatalogSpriteView>()) {
        if (!picture->Image().GetSprite()) shown += " with a white box";
      }
    }
    return shown;
  }

  std::map<std::int64_t, std::string> names;  // by the entry's id
};

// Known entries are shown even if they are older than a whole page of unknown ones.
TEST_F(ClanChatRuns, LeaveOutWhatThisGameLacks) {
  BeginAnew();
  WriteNews();
  const struct {
    std::vector<std::string> modules;
    const char* shown;
  } cases[] = {
      {{"userBadges", "clanBadges", "stickers", "warehouse", "perks", "events"},
       "hello, badge, newer badge, clan badge, newer clan badge, sticker, request, points, perk"},
      {{"userBadges", "stickers", "perks"}, "hello, badge, newer badge, sticker, points, perk"},
      {{"clanBadges", "warehouse"}, "hello, clan badge, newer clan badge, request"},
      {{}, "hello"},
  };
  for (const auto& [modules, shown] : cases) EXPECT_EQ(ChatWith(modules), shown);
}

}  // namespace
}  // namespace Host
