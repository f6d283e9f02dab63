// The page of the clan battle: the clans and the best members, both sorted by score.

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/ClanBlockView.h"
#include "clans/ui/kit/PlayerCell.h"
#include "events/Bound.h"
#include "host/battle/ClanBattle.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "shelf/clanevents/ui/BattleEventFragment.h"
#include "ui/fragments/FragmentToOpen.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::Features::Screens::ClanFragmentKind;

class BattlePage final : public BattleEventFragment {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, time, take, fight, clans, clanRow, members, memberRow);
  }

 protected:
  void OnCreated() override {
    take->Clicked.Add(*this, TakeBattleRewards);
    fight->Clicked.Add(*this, Fight);
  }
  void OnTick() override { ShowTime(); }

  void OnStartLoadingRatingData() override {
    ShowTime();
    ShowMembers();
  }
  void SetupClansData(const std::vector<BattleClanData>& data) override;
  void OnClanLoaded(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data) override;

 private:
  void ShowTime();
  void ShowMembers();

  Engine::Ref<Engine::Text> time;
  Engine::Ref<Engine::Button> take;
  Engine::Ref<Engine::Button> fight;
  Engine::Ref<Engine::SceneObject> clans;
  Engine::Template clanRow;
  Engine::Ref<Engine::SceneObject> members;
  Engine::Template memberRow;
};
const Engine::ComponentType<BattlePage> battlePageType;
const Quenvale::GameCore::Features::Screens::Fragments::FragmentOpener battleOpener(
    ClanFragmentKind::BattleEvent, "battle/BattlePage");

// Shows `count` rows, and uses old ones again.
void Fit(Engine::SceneObject& list, std::size_t count, const std::function<void(std::size_t)>& add) {
  for (std::size_t i = list.ChildCount(); i < count; ++i) add(i);
  for (std::size_t i = 0; i < list.ChildCount(); ++i) list.Child(i).SetActive(i < count);
}

void BattlePage::ShowTime() {
  const auto battle = BattleEvent().Battle();
  take->Object().SetActive(HasBattleReward());
  take->SetInteractable(!BattleEvent().IsTopRewardTakeOnProcess());
  fight->Object().SetActive(battle && BattleEvent().HaveBattle());
  const std::string place = BattlePlaceText();
  time->SetText(place.empty() ? BattleTimeText() : place + "\n" + BattleTimeText());
}

void BattlePage::SetupClansData(const std::vector<BattleClanData>& data) {
  Fit(*clans, data.size(), [this](std::size_t) {
    auto& row = clanRow.Create(*clans).Get<ClanBlockViewController>();
    row.Inject(*State().ClanCache(), Core().ClanIcons(), Core().Settings().scoreIconPack);
    row.Clear();
  });
}

void BattlePage::OnClanLoaded(int position, const std::shared_ptr<Clan>& clan, const BattleClanData& data) {
  const Engine::SceneObject& row = clans->Child(static_cast<std::size_t>(position - 1));
  row.Get<ClanBlockViewController>().SetData(clan, position, data.Score);
  auto& button = row.Get<Engine::Button>();
  button.Clicked.Clear();
  button.Clicked.Add(*this, [this, clan] { OpenClanFragment(clan); });
}

void BattlePage::ShowMembers() {
  constexpr std::size_t kShown = 10;
  const ClanUserList& top = BattleEvent().LeaderTop();
  Fit(*members, std::min(top.size(), kShown), [this](std::size_t) { memberRow.Create(*members); });
  for (std::size_t i = 0; i < std::min(top.size(), kShown); ++i) {
    auto& row = members->Child(i).Get<PlayerCell>();
    const auto& user = top[i];
    row.Clicked.Clear();
    row.Clicked.Add(*this, [this, user](auto) { OpenPlayerFragment(user); });
    const auto show = [this, i, user](const auto& profile) {
      members->Child(i).Get<PlayerCell>().ShowPlayer(profile, static_cast<std::int64_t>(i) + 1,
                                                     user->BattleScore, State().IsCurrentUser(user.get()));
    };
    State().ProfileCache()->GetPlayerAsync(user->Id, Engine::Bound(*this, show), {});
  }
}

}  // namespace
}  // namespace Host
