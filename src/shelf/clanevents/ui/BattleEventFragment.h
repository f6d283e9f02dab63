#pragma once

#include <memory>
#include <vector>

#include "clans/ui/ClanFragment.h"
#include "shelf/clanevents/BattleEvent.h"

namespace Quenvale::Clans {

// The page of the clan battle. What it looks like is up to the game, which enters its page as
// ClanFragmentKind::BattleEvent.
class BattleEventFragment : public ClanFragment {
 public:
  GameCore::Features::Screens::ClanFragmentKind Kind() const override {
    return GameCore::Features::Screens::ClanFragmentKind::BattleEvent;
  }

 protected:
  Clans::BattleEvent& BattleEvent() const;
  void OpenClanFragment(const std::shared_ptr<Clan>& clan);
  void OpenPlayerFragment(const std::shared_ptr<ClanUser>& user);

  virtual void OnTick() {}  // once a second
  virtual void OnEventSynchronized() { LoadingRatingData(); }
  // The clans of the battle come one by one, each with its place, from 1 on.
  virtual void OnStartLoadingRatingData() {}
  virtual void SetupClansData(const std::vector<BattleClanData>&) {}
  virtual void OnClanLoaded(int /*position*/, const std::shared_ptr<Clan>&, const BattleClanData&) {}
  void LoadingRatingData();

  void OnStart() override;

 private:
  void Tick();

  int loads = 0;  // of the clans
};

}  // namespace Quenvale::Clans
