#pragma once

#include <memory>
#include <vector>

#include "clans/ui/ClanFragment.h"
#include "shelf/clanevents/BattleEvent.h"

namespace Quenvale::Clans {

// The base of the clan battle's page. The game derives its own page, and registers it as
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
  // Clans are loaded in any order. Positions count from 1.
  virtual void OnStartLoadingRatingData() {}
  virtual void SetupClansData(const std::vector<BattleClanData>&) {}
  virtual void OnClanLoaded(int /*position*/, const std::shared_ptr<Clan>&, const BattleClanData&) {}
  void LoadingRatingData();

  void OnStart() override;

 private:
  void Tick();

  int loads = 0;  // answers to older loads are ignored
};

}  // namespace Quenvale::Clans
