#include "game/screens/milestones/TutorialQuestsContainer.h"

#include <utility>

#include "application/Application.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/currency/FormatExtensions.h"
#include "game/model/quests/TutorialQuestsManager.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"
#include "text/Format.h"

namespace Quenvale::Emberfield::UI::Main {
namespace {

const Engine::ComponentType<TutorialQuestsContainer> tutorialQuestsContainerType;

constexpr float kTimeToRead = 5;

}  // namespace

void TutorialQuestsContainer::OnStart() {
  button->Clicked().Add(*this, [this](auto&) { Toggle(); });
  info->Get<InputHandler>().Clicked().Add(*this, [this](auto&) { Hide(); });
  takeButton->Clicked().Add(*this, [](auto&) { TheGame().TutorialQuestsManager().CompleteCurrentQuest(); });
  TheGame().TutorialQuestsManager().OnQuestUpdated.Add(*this, [this] { UpdateView(); });
  camera = Engine::The<Engine::Scenes>().FindFirst<ECS::WorldCameraController>();
  if (camera) camera->AboveListChanged.Add(*this, [this] { MakeRoom(); });
  UpdateView();
}

void TutorialQuestsContainer::UpdateView() {
  const auto& quest = TheGame().TutorialQuestsManager().CompletionData();
  Object().SetActive(quest.has_value());
  if (!quest) return;
  notCompleted->SetActive(!quest->IsReached());
  completed->SetActive(quest->IsReached());
  quest->IsReached() ? ShowReward() : ShowProgress();
}

void TutorialQuestsContainer::ShowProgress() {
  const auto& quest = *TheGame().TutorialQuestsManager().CompletionData();
  description->SetText(Texts().Get(quest.Key));
  amount->SetText(Engine::Format("{0}/{1}", quest.CurrentValue, quest.TargetValue));
  amountSlider->SetValue(static_cast<float>(quest.CurrentValue / quest.TargetValue));
  if (info->ActiveSelf()) HideLater();
}

void TutorialQuestsContainer::ShowReward() {
  const auto& quest = *TheGame().TutorialQuestsManager().CompletionData();
  title->SetText(Texts().Get(quest.Key));
  rewardAmount->SetText(Model::FormatExtensions::ToBigNumberFormat(quest.RewardAmount));
  const auto& currencies = *TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>();
  rewardIcon->SetSprite(currencies.Get(quest.RewardType).icon);
  if (currentIndex == quest.Index) return;
  currentIndex = quest.Index;
  opensAfterList = camera && camera->IsAboveList();
  if (!opensAfterList) Show();
}

void TutorialQuestsContainer::Toggle() {
  info->ActiveSelf() ? Hide() : Show();
}

void TutorialQuestsContainer::MakeRoom() {
  if (camera->IsAboveList()) {
    opensAfterList = info->ActiveSelf() && completed->ActiveSelf();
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
  Engine::StopMotions(*this);
  if (!completed->ActiveSelf()) Engine::After(*this, kTimeToRead, [this] { Hide(); });
}

void TutorialQuestsContainer::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, info, notCompleted, description, amount, amountSlider, completed, title,
                rewardAmount, rewardIcon, takeButton);
}

}  // namespace Quenvale::Emberfield::UI::Main
