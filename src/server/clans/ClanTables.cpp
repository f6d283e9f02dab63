#include "server/Module.h"

namespace Quenvale::HomeServer {
namespace {

// clan_standings and clans.amount_users follow from the clans' members, see SumUpClan. Until it is disbanded,
// every clan has a standing of all time.
//
// clans: "search" is the title in small letters, "pinned" an entry of the feed.
// clan_users: players who are or were in a clan, or have asked to join one. "state" and the columns after it
// tell of the last clan that a player was in. "last_entry" is the newest entry of the feed that he has read,
// or found when he joined.
// clan_ranking: an index of older databases, replaced by clan_tops.
// clan_leaders: the member with the highest score at the beginning of "day".
// clan_feed: the clan 0 is the chat of all players. "actor_id" has done something to "player_id".
constexpr const char* kClanTables = R"(
  CREATE TABLE IF NOT EXISTS clans (id INTEGER PRIMARY KEY AUTOINCREMENT, tag TEXT UNIQUE,
    title TEXT NOT NULL, search TEXT NOT NULL, description TEXT NOT NULL, icon TEXT NOT NULL,
    country TEXT NOT NULL, is_public INTEGER NOT NULL, join_requirement REAL NOT NULL,
    created INTEGER NOT NULL, is_deleted INTEGER NOT NULL DEFAULT 0,
    amount_users INTEGER NOT NULL DEFAULT 0, old_place INTEGER NOT NULL DEFAULT 0,
    pinned INTEGER);
  CREATE TABLE IF NOT EXISTS clan_users (player_id TEXT PRIMARY KEY, clan_id INTEGER,
    role INTEGER NOT NULL DEFAULT 0, date_clan_join INTEGER NOT NULL DEFAULT 0,
    last_entry INTEGER NOT NULL DEFAULT 0, accept_pushes INTEGER NOT NULL DEFAULT 1,
    state INTEGER NOT NULL DEFAULT 3, clan_title TEXT, clan_icon TEXT, kicked_by TEXT);
  CREATE INDEX IF NOT EXISTS users_of_clan ON clan_users (clan_id, role);
  CREATE TABLE IF NOT EXISTS clan_standings (clan_id INTEGER, top TEXT, day INTEGER, score REAL NOT NULL,
    PRIMARY KEY (clan_id, top, day)) WITHOUT ROWID;
  CREATE INDEX IF NOT EXISTS clan_tops ON clan_standings (top, day, score DESC, clan_id);
  DROP INDEX IF EXISTS clan_ranking;
  CREATE INDEX IF NOT EXISTS clans_of_country ON clans (country);
  CREATE TABLE IF NOT EXISTS clan_leaders (clan_id INTEGER PRIMARY KEY, day INTEGER NOT NULL,
    player_id TEXT NOT NULL);
  CREATE TABLE IF NOT EXISTS clan_feed (id INTEGER PRIMARY KEY AUTOINCREMENT, clan_id INTEGER NOT NULL,
    date INTEGER NOT NULL, type INTEGER NOT NULL, player_id TEXT NOT NULL, actor_id TEXT,
    info TEXT NOT NULL, answered INTEGER);
  CREATE INDEX IF NOT EXISTS feed_of_clan ON clan_feed (clan_id, id);
  CREATE INDEX IF NOT EXISTS clan_deeds ON clan_feed (actor_id, date) WHERE actor_id IS NOT NULL;
  CREATE TABLE IF NOT EXISTS clan_days (day INTEGER PRIMARY KEY);
)";

const Module clanTables("/clans", kClanTables, {});

}  // namespace
}  // namespace Quenvale::HomeServer
