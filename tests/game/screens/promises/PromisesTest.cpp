#include "game/screens/promises/PromisesTest.h"

#include <cmath>
#include <map>
#include <stdexcept>

#include "game/battle/components/Rewards.h"
#include "game/input/TapHandler.h"
#include "game/model/battle/BattleManager.h"
#include "text/Pattern.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield {

std::vector<double> PromisesTest::NumbersOf(const std::string& text) {
  static const std::map<std::string, double> words = {{"half", 0.5}, {"one", 1},  {"twice", 2}, {"two", 2},
                                                      {"three", 3},  {"five", 5}, {"ten", 10}};
  constexpr std::string_view kLetters = "KMBkmb";
  std::vector<double> numbers;
  const Engine::Pattern number(R"(([0-9]+(?:\.[0-9]+)?)(?:([KMBkmb])\b)?|[A-Za-z]+)");
  for (const auto& match : number.All(text)) {
    if (const auto known = words.find(match.groups[0]); known != words.end())
      numbers.push_back(known->second);
    if (match.groups[1].empty()) continue;
    const std::string& letter = match.groups[2];
    const auto thousands = letter.empty() ? 0 : kLetters.find(letter) % 3 + 1;
    numbers.push_back(std::stod(match.groups[1]) * std::pow(1000, thousands));
  }
  return numbers;
}

std::vector<double> PromisesTest::Promised(const std::string& key) {
  namespace Localization = GameCore::Features::Localization;
  return NumbersOf(Localization::TheTexts().Get(key, Localization::Modificator::ToLower));
}

const Engine::SceneObject& PromisesTest::Shown(const std::string& path) {
  const auto found = Engine::FindShown(path);
  if (found.empty()) throw std::runtime_error("The screen shows no " + path);
  return *found.front();
}

std::vector<double> PromisesTest::Read(const std::string& path) {
  run.Pass(0.1);  // a panel that has just opened is not drawn yet
  const std::string text = Engine::ShownText(Shown(path));
  const std::vector<double> numbers = NumbersOf(text);
  if (numbers.empty()) throw std::runtime_error(path + " names no number: " + text);
  return numbers;
}

void PromisesTest::Press(const Engine::SceneObject& button) {
  button.Get<TapHandler>().OnClickCallback();
}

void PromisesTest::ReachStage(std::int32_t stage) {
  while (Game().BattleManager().StageNumber() < stage) Game().BattleManager().CompleteWave(false, -1);
}

Engine::World& PromisesTest::Battle() {
  return *Game().BattleManager().World();
}

double PromisesTest::Paid(double gold) {
  const double before = Money(Model::CurrencyType::Gold);
  Battle().Create(ECS::WaveReward{.Type = Model::CurrencyType::Gold, .Amount = gold});
  run.Pass(0.2);
  return Money(Model::CurrencyType::Gold) - before;
}

void PromisesTest::SetEnemysHealth(double health) {
  Game().BattleManager().Enemy().Health = {.Hp = health, .MaxHp = health};
}

void PromisesTest::Play(double seconds) {
  for (int frame = 0; frame < 60 * seconds; ++frame) {
    Engine::The<Engine::FrameLoop>().SimulateFrame(1.0 / 60);
  }
}

}  // namespace Quenvale::Emberfield
