#pragma once

#include <functional>
#include <map>

#include "game/model/BaseSavableManager.h"
#include "game/model/configuration/AchievementType.h"

namespace Quenvale::Emberfield::Model {

struct StatisticState {
  std::map<AchievementType, double> AchievementData;

  void Describe(Engine::Fields& field);
};

// Counts what the player does, over all runs. The achievements are based on these counts.
class StatisticManager final : public BaseSavableManager {
 public:
  explicit StatisticManager(IGameMediator& gameMediator) : BaseSavableManager(gameMediator) {}

  std::string SaveKey() const override { return "stats_mngr"; }
  Engine::Task<> Initialize() override;
  void ResetState() override {}

  void AddAchievementData(AchievementType type, double amount);
  void SetAchievementData(AchievementType type, double value);  // throws if there is such a count already
  double GetAhievementData(AchievementType type) const;         // 0 before anything was counted
  // Whether the first run is over.
  bool HasPrestiged() const { return GetAhievementData(AchievementType::PrestigeCleared) > 0; }
  static void ForEachAchievementType(const std::function<void(AchievementType)>& action);

 protected:
  Engine::Json GenerateSave() override { return SaveHelper::Write(state); }

 private:
  StatisticState state;
};

}  // namespace Quenvale::Emberfield::Model
