#pragma once

#include <string>
#include <vector>

#include "entities/World.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/screens/GameScreenTest.h"
#include "script/ScreenReport.h"

namespace Quenvale::Emberfield {

// Checks that the battle and the balances keep what the screens promise.
class PromisesTest : public GameScreenTest {
 protected:
  using RoutKeys = ::Emberfield::Services::Router::RoutKeys;

  // The numbers of a text, in digits or in some words: 10 and 2 in "Taps ten times a second for two
  // minutes.", 1400 in "1.40K".
  static std::vector<double> NumbersOf(const std::string& text);
  static std::vector<double> Promised(const std::string& key);  // by the text with this key
  static const Engine::SceneObject& Shown(const std::string& path);
  std::vector<double> Read(const std::string& path);

  template <class Screen>
  Screen& Open(const ::Emberfield::Services::Router::RoutKey& key) {
    Game().RouterService().GoTo(key);
    run.Pass(1);
    return *Engine::The<Engine::Scenes>().FindFirst<Screen>();
  }
  // Also presses a button that is scrolled out of view.
  static void Press(const Engine::SceneObject& button);
  void ReachStage(std::int32_t stage);

  Engine::World& Battle();
  double Money(Model::CurrencyType type) { return Game().CurrencyManager().GetCurrencyAmount(type); }
  double Paid(double gold);  // by a reward of this amount, with all bonuses
  void SetEnemysHealth(double health);
  void Play(double seconds);  // at 60 frames a second
};

}  // namespace Quenvale::Emberfield
