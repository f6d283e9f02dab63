#include "server/SharedFolder.h"

#include <stdexcept>
#include <string>

#include "application/Log.h"
#include "data/Files.h"
#include "server/Database.h"
#include "server/Module.h"

namespace Quenvale::HomeServer {
namespace {

namespace fs = std::filesystem;

constexpr std::string_view kRealPlayers = R"(
  SELECT count(*) AS count FROM players WHERE player_id NOT IN (SELECT player_id FROM residents))";

// The copy gets its name once it is complete, so that a half-written one is never used.
void Copy(Database& database, const fs::path& target) {
  const fs::path copy = target.string() + ".copy";
  Engine::DeleteFile(copy);  // left by a server that was killed
  try {
    database.Rows("VACUUM INTO ?", {copy.string()});
  } catch (const std::exception& error) {
    Engine::DeleteFile(copy);
    throw std::runtime_error("Can't copy the players to " + target.string() + ": " + error.what());
  }
  fs::rename(copy, target);
}

}  // namespace

fs::path SharedFolder(const fs::path& dataFolder) {
  const fs::path folder = dataFolder / "shared";
  const fs::path shared = folder / "server.db";
  const fs::path alone = dataFolder / "server.db";
  // With the keys in the database, anybody could act as any of its players.
  if (fs::create_directory(folder)) fs::permissions(folder, fs::perms::owner_all);
  if (Engine::FileExists(shared) || !Engine::FileExists(alone)) return folder;

  Database database(alone);
  for (const Module* module : Module::All()) database.Run(std::string(module->tables));
  const int players = database.Row(kRealPlayers)["count"].ToInt();
  // If the host's own save is here too, he is one of these players.
  const bool hasFriends = players > (Engine::FileExists(dataFolder / "main.state") ? 1 : 0);
  if (!hasFriends) return folder;
  Copy(database, shared);
  Engine::Log::Info("Server",
                    "goes on with the " + std::to_string(players) + " players of " + alone.string());
  return folder;
}

}  // namespace Quenvale::HomeServer
