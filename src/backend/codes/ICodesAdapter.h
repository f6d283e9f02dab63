#pragma once

#include "backend/codes/BonusData.h"
#include "data/Json.h"

namespace Quenvale::GameCore {

// A bonus code that the server has accepted.
struct BonusCode {
  Engine::Json Data;  // what it is to do
};

// Whoever gives the player what bonus codes promise: the game, and features of the core. Each is shown every
// code and takes from it what it knows.
class ICodesAdapter {
 public:
  virtual ~ICodesAdapter() = default;
  virtual BonusData ApplyCode(const BonusCode& code) = 0;
  // Whether the code can only take effect at a start of the game.
  virtual bool RequiresRestart(const BonusCode& code) = 0;
};

}  // namespace Quenvale::GameCore
