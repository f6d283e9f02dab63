/*
 * Follows the current milestone of TutorialQuestsManager and shows its progress or its reward.
 * Quest updates go through UpdateView, which sets the active flags first and then calls
 * ShowProgress or ShowReward. The other methods read these flags as state: info tells whether the
 * panel is open, completed whether a reward waits. The camera's list event closes the panel and
 * may reopen it through opensAfterList. A press on an unreached milestone goes through ButtonFor
 * and LeadTo to the matching screen.
 */
#include "game/screens/milestones/TutorialQuestsContainer.h"

#include <utility>

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "frame/Clock.h"
#include "frame/Wait.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "game/model/tower/TowerManager.h"
#include "game/screens/main/MainScreen.h"
#include "game/screens/shell/TimeToNotice.h"
#include "game/screens/tower/TitleButtonController.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"
#include "text/Format.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::Emberfield::UI::Main {

using ::Emberfield::Services::Router::RoutKeys;
using Model::TutorialQuestType;
using Model::TutorialTriggerKey;

namespace {

const Engine::ComponentType<TutorialQuestsContainer> tutorialQuestsContainerType;

constexpr float kTimeToRead = 5;
constexpr float kTimeToArrive = 2;

// The button of the screen where the player can reach the milestone; None for the battle and the clans.
TutorialTriggerKey ButtonFor(TutorialQuestType type) {
  switch (type) {
    case TutorialQuestType::BuyHero:
    case TutorialQuestType::HeroesEvolved:
      return TutorialTriggerKey::OpenHeroesScreen;
    case TutorialQuestType::BuyModule:
    case TutorialQuestType::PrestigeReset:
      return TutorialTriggerKey::OpenTowerScreen;
    case TutorialQuestType::FirstSkillUsed: {
      // Looks at the first ability alone, and front() needs a list that is not empty. At level 0
      // the player is sent to the tower; from level 1 on there is no button to press.
      const bool hasSkill = TheGame().TowerManager().Abilities().front().Level > 0;
      return hasSkill ? TutorialTriggerKey::None : TutorialTriggerKey::OpenTowerScreen;
    }
    case TutorialQuestType::ArtefactCreated:
      return TutorialTriggerKey::OpenForgeScreen;
    case TutorialQuestType::AmuletActivated:
      return TutorialTriggerKey::OpenAmuletScreen;
    case TutorialQuestType::BoosterActivated:
    case TutorialQuestType::RouletteSpin:
    case TutorialQuestType::FreeStoreItemTaken:
      return TutorialTriggerKey::OpenStoreScreen;
    default:
      return TutorialTriggerKey::None;
  }
}

void LeadTo(const Model::TutorialQuests::TutorialQuestCompletionData& quest) {
  if (quest.Type == TutorialQuestType::JoinClan) {
    auto* screens =
        GameCore::Features::Screens::ScreensFeatureExtensions::Screens(*GameCore::QVGC::Features());
    if (screens) screens->OpenClans();
    return;
  }
  const auto main = Engine::The<Engine::Scenes>().FindFirst<MainScreen>();
  const auto button = main ? main->GetTriggerTarget(ButtonFor(quest.Type)) : Engine::Ref<TapHandler>();
  if (button) button->OnClickCallback();
}

}  // namespace

void TutorialQuestsContainer::OnStart() {
  button->Clicked().Add(*this, [this](auto&) { Toggle(); });
  info->Get<InputHandler>().Clicked().Add(*this, [this](auto&) { OnPanelClicked(); });
  takeButton->Clicked().Add(*this, [this](auto&) {
    // Set before the quest is completed, so OnPanelClicked already ignores presses if the
    // completion changes the panel at once.
    takenAt = Engine::The<Engine::Clock>().RealTime();
    TheGame().TutorialQuestsManager().CompleteCurrentQuest();
  });
  TheGame().TutorialQuestsManager().OnQuestUpdated.Add(*this, [this] { UpdateView(); });
  camera = Engine::The<Engine::Scenes>().FindFirst<ECS::WorldCameraController>();
  if (camera) camera->AboveListChanged.Add(*this, [this] { MakeRoom(); });
  // Needs the camera found above, because ShowReward asks it whether a list is open.
  UpdateView();
  const auto& quest = TheGame().TutorialQuestsManager().CompletionData();
  // The first milestone, with index 0, gets no reminder. Remind reads the camera in its wait, so
  // it must not run without one.
  if (quest && quest->Index > 0 && camera) Run(Remind());
}

Engine::Task<> TutorialQuestsContainer::Remind() {
  co_await Engine::RealSeconds(kTimeToArrive);
  co_await Engine::Until([this] { return !camera->IsFightCovered() && !camera->IsAboveList(); });
  if (Object().ActiveSelf()) Show();
}

void TutorialQuestsContainer::UpdateView() {
  const auto& quest = TheGame().TutorialQuestsManager().CompletionData();
  Object().SetActive(quest.has_value());
  if (!quest) return;
  // Both flags have to change before ShowProgress or ShowReward runs, because HideLater reads
  // completed to decide whether the panel may close by itself.
  notCompleted->SetActive(!quest->IsReached());
  completed->SetActive(quest->IsReached());
  waiting->SetCount(quest->IsReached(), 1);
  quest->IsReached() ? ShowReward() : ShowProgress();
}

void TutorialQuestsContainer::ShowProgress() {
  const auto& quest = *TheGame().TutorialQuestsManager().CompletionData();
  description->SetText(Texts().Get(quest.Key, static_cast<std::int64_t>(quest.TargetValue)));
  amount->SetText(Engine::Format("{0}/{1}", quest.CurrentValue, quest.TargetValue));
  amountSlider->SetValue(static_cast<float>(quest.CurrentValue / quest.TargetValue));
  // An open panel gets its full five seconds again at each progress update. A panel left open
  // after a reward also starts its countdown here when the next milestone is shown.
  if (info->ActiveSelf()) HideLater();
}

void TutorialQuestsContainer::ShowReward() {
  const auto& quest = *TheGame().TutorialQuestsManager().CompletionData();
  title->SetText(Texts().Get(quest.Key, static_cast<std::int64_t>(quest.TargetValue)));
  rewardAmount->SetText(Model::FormatExtensions::ToBigNumberFormat(quest.RewardAmount));
  const auto& currencies = *TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  rewardIcon->SetSprite(currencies.Get(quest.RewardType).icon);
  // Opens the panel once per milestone: with currentIndex 2, reaching milestone 3 stores 3 and
  // goes on, while a further update for 3 returns here, so a panel that the player closed stays
  // closed.
  if (currentIndex == quest.Index) return;
  currentIndex = quest.Index;
  opensAfterList = camera && camera->IsAboveList();
  if (!opensAfterList) Show();
}

void TutorialQuestsContainer::Toggle() {
  info->ActiveSelf() ? Hide() : Show();
}

// A press right after a reward was taken was meant for the reward, not for the next milestone.
void TutorialQuestsContainer::OnPanelClicked() {
  if (Engine::The<Engine::Clock>().RealTime() < takenAt + kTimeToNotice) return;
  Hide();
  const auto& quest = TheGame().TutorialQuestsManager().CompletionData();
  if (!quest || quest->IsReached()) return;
  LeadTo(*quest);
  if (ButtonFor(quest->Type) == TutorialTriggerKey::OpenTowerScreen) {
    Run(ShowPageOfTower(quest->Type == TutorialQuestType::BuyModule));
  }
}

Engine::Task<> TutorialQuestsContainer::ShowPageOfTower(bool isOfModules) {
  // LeadTo has just pressed the tab, so the tower's screen may not be there yet. Its page buttons
  // are looked up after the router reports it.
  co_await Engine::Until([] { return TheGame().RouterService().CurrentKey() == RoutKeys::Tower::main; });
  const auto pages = Engine::The<Engine::Scenes>().FindFirst<Tower::TitleButtonController>();
  isOfModules ? pages->OnModulesButtonClicked() : pages->OnTowerButtonClicked();
}

void TutorialQuestsContainer::MakeRoom() {
  if (!camera) return;
  if (camera->IsAboveList()) {
    // Has to be worked out before Hide switches info off. An open reward panel is remembered, a
    // progress panel is not. The first operand keeps an opening that ShowReward has already put
    // off.
    opensAfterList = opensAfterList || (info->ActiveSelf() && completed->ActiveSelf());
    Hide();
  } else if (std::exchange(opensAfterList, false)) {
    Show();
  }
}

void TutorialQuestsContainer::Show() {
  info->SetActive(true);
  HideLater();
}

void TutorialQuestsContainer::Hide() {
  Engine::StopMotions(*this);
  info->SetActive(false);
}

void TutorialQuestsContainer::HideLater() {
  // Drops a countdown left from an earlier call, which would close the panel too early. A waiting
  // reward gets no new one.
  Engine::StopMotions(*this);
  if (!completed->ActiveSelf()) Engine::After(*this, kTimeToRead, [this] { Hide(); });
}

void TutorialQuestsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, waiting, info, notCompleted, description, amount, amountSlider, completed,
                title, rewardAmount, rewardIcon, takeButton);
}

}  // namespace Quenvale::Emberfield::UI::Main
