#pragma once

#include "clans/service/core/ClansFeature.h"
#include "core/results/Callbacks.h"
#include "motion/Motion.h"
#include "ui/fragments/Fragment.h"

namespace Quenvale::Clans {

class ClanFragment : public GameCore::Features::Screens::Fragments::Fragment {
 public:
  virtual GameCore::Features::Screens::ClanFragmentKind Kind() const = 0;
  std::int32_t FragmentId() const final {
    return GameCore::Features::Screens::Utils::FragmentKindUtils::GetFragmentId(Kind());
  }

 protected:
  // FinishLoading hides the loader a moment later, so that it doesn't flicker, and then calls `next`. Another
  // StartLoading before that cancels both.
  void StartLoading(Engine::Color background, const std::string& title = {});
  void FinishLoading(GameCore::Block<> next = {});

  ClanCore& Core() const { return TheClans(); }
  IState& State() const { return Core().State(); }

 private:
  Engine::Motion finishing;
};

}  // namespace Quenvale::Clans
