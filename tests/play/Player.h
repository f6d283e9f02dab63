#pragma once

#include <filesystem>
#include <string>
#include <string_view>

#include "game/model/bootstrap/StartedGame.h"

namespace Quenvale::Emberfield {

constexpr double kDay = 24 * 60 * 60;

// Somebody who knows of the game only what the screen shows. He looks for buttons by their names, presses
// those that take a press, and compares prices with his purse.
class Player {
 public:
  // Starts the game, as StartedGame does. Waits up to 10 s until he can play.
  explicit Player(const std::filesystem::path& folder, double time = 0, const StartedServer* server = nullptr,
                  const std::filesystem::path& assets = GAME_ASSETS);

  // Objects on the screen are found by their names or paths; of several, the foremost one counts.
  static bool IsShown(std::string_view name);
  static bool CanTap(std::string_view name);
  void Tap(std::string_view name);  // throws if it can't be pressed, and says what the screen shows
  void Press(std::string_view name, double seconds = 1);  // taps, and waits afterwards
  void Type(const std::string& text);
  void BecomeKnown(const std::string& nickname);  // registers, and ends among the recommended clans
  static std::string Read(std::string_view name);
  static double ReadNumber(std::string_view name);  // "1.50K" is 1500, and "Stage 7 (1)" 7

  void PutBadgesAside();  // closes the alerts of new badges
  void Wait(double seconds) { game.Pass(seconds); }
  // Also calls back bosses and chooses evolutions.
  void Fight(double seconds);
  void OpenTab(std::string_view tab);
  void CloseTab();
  void ScrollDown();
  void BuyHeroes();
  void BuyTower();
  void TakeRewards();    // of the achievements
  void TakeDailyGift();  // once a day, from his second start on
  bool GetRich();        // on the debug page; false if there is none

  static double Gold() { return ReadNumber("Top/Gold/Text"); }
  static double Stage() { return ReadNumber("Top/Stage"); }

  const std::string& Errors() const { return game.errors; }
  void Leave() { game.Leave(); }

 private:
  void TapAt(Engine::Vector2 point);
  void AnswerQuestions();
  // The dearest first, as long as the purse allows.
  void BuyFrom(std::string_view tab, std::initializer_list<std::string_view> rows);

  Model::StartedGame game;
};

}  // namespace Quenvale::Emberfield
