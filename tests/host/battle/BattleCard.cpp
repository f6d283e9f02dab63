// The card of the clan battle on the host's landing. Its button earns score, and later takes the reward.

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "host/battle/ClanBattle.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "shelf/clanevents/ui/BattleEventCard.h"
#include "ui/localization/LocalizationFeature.h"
#include "widgets/Text.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::Features::Localization::TheTexts;

class BattleCard final : public BattleEventCard {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, open, act, actText, time, place, rating, shields, shield);
  }

 protected:
  void OnCreated() override {
    open->Clicked.Add(*this, [this] { OpenBattle(); });
    act->Clicked.Add(*this, [this] { State() == CardState::EndBattle ? TakeBattleRewards() : Fight(); });
  }
  void OnTick() override {
    BattleEventCard::OnTick();
    if (!IsDestroyed()) Show();
  }
  void OnStateChanged() override { Show(); }

  // Keeps the clans' shields while new ones are loaded.
  void OnStartLoadingRatingData() override { Show(); }
  void SetupClansData(const std::vector<BattleClanData>& clans) override {
    while (shields->ChildCount() < clans.size()) {
      shield.Create(*shields).GetBelow<PredefinedIconView>(true).ClearIcon();
    }
    for (std::size_t i = 0; i < shields->ChildCount(); ++i) shields->Child(i).SetActive(i < clans.size());
  }
  void OnClanLoaded(int position, const std::shared_ptr<Clan>& clan, const BattleClanData&) override {
    const Engine::SceneObject& shown = shields->Child(static_cast<std::size_t>(position - 1));
    shown.GetBelow<PredefinedIconView>(true).SetIcon(clan->Icon, TheClans().ClanIcons());
    shown.GetBelow<Engine::Text>(true).SetText(std::to_string(position));
    const bool isOwn = TheClans().State().IsUserClan(clan.get());
    shown.Get<Engine::Image>().SetColor(isOwn ? kOwn : Engine::Color::Clear());
  }

 private:
  static constexpr Engine::Color kOwn{1, 0.78f, 0.24f, 0.35f};

  void Show() {
    const bool canTake = State() == CardState::EndBattle;
    rating->SetActive(BattleEvent().Battle() && State() != CardState::CountDown);
    act->Object().SetActive(canTake || State() == CardState::InBattle);
    actText->SetText(TheTexts().Get(canTake ? "BATTLE_TAKE" : "BATTLE_FIGHT"));
    act->SetInteractable(!BattleEvent().IsTopRewardTakeOnProcess());
    time->SetText(canTake ? BattlePlaceText() : BattleTimeText());
    place->SetText(State() == CardState::InBattle ? BattlePlaceText() : "");
  }

  Engine::Ref<Engine::Button> open;
  Engine::Ref<Engine::Button> act;
  Engine::Ref<Engine::Text> actText;
  Engine::Ref<Engine::Text> time;
  Engine::Ref<Engine::Text> place;
  Engine::Ref<Engine::SceneObject> rating;
  Engine::Ref<Engine::SceneObject> shields;
  Engine::Template shield;
};
const Engine::ComponentType<BattleCard> battleCardType;

}  // namespace
}  // namespace Host
