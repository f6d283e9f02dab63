#pragma once

#include "backend/codes/ICodesAdapter.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// Pays the crystals that a bonus code promises: at once, or at the next start if the code says "restart".
class GameCodesAdapter final : public GameCore::ICodesAdapter {
 public:
  explicit GameCodesAdapter(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  bool Knows(const GameCore::BonusCode& code) override { return code.Data["crystals"].ToInt64() > 0; }
  GameCore::BonusData ApplyCode(const GameCore::BonusCode& code) override;
  bool RequiresRestart(const GameCore::BonusCode& code) override { return code.Data["restart"].ToBool(); }

 private:
  IGameMediator& gameMediator;
};

}  // namespace Quenvale::Emberfield::Model
