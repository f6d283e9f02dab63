#include <gtest/gtest.h>

#include <filesystem>

#include "Player.h"
#include "support/ScratchFolder.h"
#include "text/Unicode.h"

namespace Quenvale::Emberfield {
namespace {

namespace fs = std::filesystem;

// The game's assets, except for the settings of one feature.
void LinkAssetsWithout(const std::string& feature, const fs::path& folder) {
  const fs::path assets = fs::absolute(GAME_ASSETS);
  fs::create_directories(folder / "features");
  for (const auto& entry : fs::directory_iterator(assets)) {
    if (entry.path().filename() != "features") {
      fs::create_symlink(entry.path(), folder / entry.path().filename());
    }
  }
  for (const auto& entry : fs::directory_iterator(assets / "features")) {
    if (entry.path().stem() != feature) {
      fs::create_symlink(entry.path(), folder / "features" / entry.path().filename());
    }
  }
}

void PlayABit(Player& player) {
  if (!player.GetRich()) player.Fight(60);
  player.OpenTab("Tower");
  for (int level = 0; level < 5; ++level) player.Tap("Content/Tap/Buy");
  player.CloseTab();
  player.Fight(4);  // so that somebody dies, and pays
  player.OpenTab("Heroes");
  player.Tap("Content/Hero1/Buy");
  player.Leave();
}

void PlayWithout(const std::string& feature) {
  const ScratchFolder folder;
  LinkAssetsWithout(feature, folder.path / "assets");
  Player player(folder.path / "data", 0, nullptr, folder.path / "assets");
  if (Player::CanTap("Bar/Heroes")) {
    EXPECT_NO_THROW(PlayABit(player));
    EXPECT_EQ(player.Errors(), "");
  } else {
    const std::string errors = Engine::ToLower(player.Errors());
    EXPECT_NE(errors.find(Engine::ToLower(feature)), std::string::npos) << player.Errors();
  }
}

TEST(Features, WithoutAnyOneOfThemTheGameWorksOrNamesWhatIsMissing) {
  for (const auto& entry : fs::directory_iterator(fs::path(GAME_ASSETS) / "features")) {
    const std::string feature = entry.path().stem();
    SCOPED_TRACE(feature);
    PlayWithout(feature);
  }
}

}  // namespace
}  // namespace Quenvale::Emberfield
