#pragma once

#include <string>

#include "backend/codes/BonusData.h"
#include "data/Json.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore {

// A bonus code, as the server answers it however often it is asked.
struct BonusCode {
  Engine::Json Data;  // what it is to do

  // By which the save knows it. Players may write a code in small letters.
  static std::string IdOf(std::string_view code) { return Engine::ToUpper(code); }
  std::string Id() const { return IdOf(Data["id"].ToString()); }
};

// Whoever gives the player what bonus codes promise: the game, and features of the core. Each is shown every
// code and takes from it what it knows.
class ICodesAdapter {
 public:
  virtual ~ICodesAdapter() = default;
  // Whether he would give something for the code. If nobody does, the player keeps it.
  virtual bool Knows(const BonusCode& code) = 0;
  virtual BonusData ApplyCode(const BonusCode& code) = 0;
  // Whether the code can only take effect at a start of the game.
  virtual bool RequiresRestart(const BonusCode& code) = 0;
};

}  // namespace Quenvale::GameCore
