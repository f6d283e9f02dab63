#include <gtest/gtest.h>

#include <algorithm>

#include "Player.h"
#include "core/host/QVGC.h"
#include "game/model/currency/CurrencyManager.h"
#include "persistence/debug/DebugEntry.h"
#include "script/ScreenReport.h"
#include "support/ScratchFolder.h"
#include "text/Pattern.h"
#include "ui/alerts/AlertsFeature.h"

namespace Quenvale::Emberfield {
namespace {

using GameCore::Features::Alerts::AlertsFeature;

// What the screen shows now and did not show before.
std::vector<std::string> NewTexts(const std::vector<std::string>& before) {
  auto texts = Engine::AllShownTexts();
  std::erase_if(texts, [&](const auto& text) { return std::ranges::count(before, text) > 0; });
  return texts;
}

// These alerts are meant to keep the player out.
bool HasNoWayOut(const std::string& entry) {
  return entry == "forced update" || entry == "emulator";
}

void AnswerAlert(Player& player) {
  if (!GameCore::QVGC::Features()->GetFeature<AlertsFeature>().IsHasAnyAlert()) return;
  if (Player::CanTap("Cloud")) {  // one of two saves
    player.Tap("Cloud");
    player.Wait(1);
  }
  if (Player::CanTap("Ok")) {
    player.Tap("Ok");
  } else {
    Engine::The<Engine::Input>().PressBack();
  }
  player.Wait(1);
}

TEST(DebugPage, RaisesEverythingInItsList) {
  const ScratchFolder folder;
  Player player(folder.path);
  auto& alerts = GameCore::QVGC::Features()->GetFeature<AlertsFeature>();
  const Engine::Pattern unknownKey("[A-Z]+_[A-Z_]+");
  const double purse = Money(Model::CurrencyType::Crystals);

  for (const auto* entry : GameCore::Features::DebugMode::DebugEntry::All()) {
    SCOPED_TRACE(entry->name);
    for (const bool isAnswered : {true, false}) {
      const auto before = Engine::AllShownTexts();
      entry->raise();
      player.Wait(2);
      const auto texts = NewTexts(before);
      EXPECT_FALSE(texts.empty());
      for (const std::string& text : texts) EXPECT_FALSE(unknownKey.First(text)) << text;

      if (isAnswered) AnswerAlert(player);
      if (!isAnswered || HasNoWayOut(entry->name)) alerts.CloseAllAlerts();
      player.Wait(4);  // a toast goes by itself
      EXPECT_FALSE(alerts.IsHasAnyAlert());
      EXPECT_TRUE(Player::CanTap("Bar/Heroes"));
    }
  }
  EXPECT_EQ(Money(Model::CurrencyType::Crystals), purse);
  EXPECT_EQ(player.Errors(), "");
}

}  // namespace
}  // namespace Quenvale::Emberfield
