#pragma once

#include <string>

#include "backend/codes/ICodesAdapter.h"

// Gives the "gems" of each code, and writes them down: "5 7 ".
class FakeCodesAdapter final : public Quenvale::GameCore::ICodesAdapter {
 public:
  bool Knows(const Quenvale::GameCore::BonusCode& code) override { return code.Data.Has("gems"); }
  Quenvale::GameCore::BonusData ApplyCode(const Quenvale::GameCore::BonusCode& code) override {
    applied += code.Data["gems"].ToString() + " ";
    return {code.Data["gems"].ToInt64(), nullptr, false};
  }
  bool RequiresRestart(const Quenvale::GameCore::BonusCode&) override { return requiresRestart; }

  std::string applied;
  bool requiresRestart = false;
};
