#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "game/model/IGameMediator.h"
#include "game/model/IManager.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/TutorialQuestsConfig.h"
namespace Quenvale::Emberfield::Model::TutorialQuests {
class TutorialQuestsManager {
 public:
  int n = 0;
  void UpdateCondition(TutorialQuestType) { ++n; }
};
}  // namespace Quenvale::Emberfield::Model::TutorialQuests
