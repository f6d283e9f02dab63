#pragma once

#include <memory>
#include <utility>

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Quests {

class IQuestBlock;

// Offers to restart a block of quests for hard currency.
struct QuestsResetAlert final : Alerts::Alert {
  QuestsResetAlert(std::shared_ptr<IQuestBlock> questBlock, double resetPrice)
      : QuestBlock(std::move(questBlock)), ResetPrice(resetPrice) {}

  std::shared_ptr<IQuestBlock> QuestBlock;
  double ResetPrice;
};

}  // namespace Quenvale::GameCore::Features::Quests
