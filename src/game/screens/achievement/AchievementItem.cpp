#include "game/screens/achievement/AchievementItem.h"

#include <algorithm>
#include <stdexcept>
#include <string>
#include <utility>

#include "core/drops/DropItemSystemFeature.h"
#include "game/model/achievements/AchievementManager.h"
#include "game/model/configuration/AchievementViewConfig.h"
#include "game/model/configuration/ColorViewConfig.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/currency/CurrencyManager.h"
#include "game/model/drops/GameDropItemData.h"
#include "game/model/statistics/StatisticManager.h"
#include "scene/ComponentType.h"
#include "text/NumberFormat.h"

namespace Quenvale::Emberfield::UI::Achievement {

using Model::AchivementConfigData;
using Model::ColorType;
using Model::LevelData;
using Model::Achievement::AchievementSaveData;

namespace {

const Engine::ComponentType<AchievementItem> achievementItemType;

constexpr double kMostIcons = 10;
// Targets of 1E12 and more are shown in percent: "159.61M/1E12" says nothing to most players.
constexpr double kLargestRead = 1e12;

const LevelData& LevelOrLast(const AchivementConfigData& config, std::int32_t level) {
  const bool isPastEnd = level >= std::ssize(config.LevelsDatas);
  return isPastEnd ? config.LevelsDatas.back() : config.LevelsDatas[static_cast<std::size_t>(level)];
}

}  // namespace

void AchievementItem::Init(std::int32_t id, Engine::Ref<GameCore::DropItems::DropItemReceiver> newReceiver) {
  BaseItem::Init();
  receiver = std::move(newReceiver);
  const auto& achievements = TheGame().Configuration().GameConfig().Collections->AchivementConfigData;
  config = Model::FindFirstWith(achievements, &AchivementConfigData::Id, id);
  saveData = TheGame().AchievementManager().Get(id);
  if (!config || !saveData) throw std::out_of_range("There is no achievement " + std::to_string(id));

  Subscribe();
  CreateStars();
  UpdateView();
}

void AchievementItem::Subscribe() {
  button->Clicked().Add(*this, [this](auto&) { Claim(); });

  auto& manager = TheGame().AchievementManager();
  const auto isOwn = [own = config->Id](std::int32_t id) { return id == own; };
  manager.DataChanged.Add(*this, [this, isOwn](std::int32_t id) {
    if (isOwn(id)) UpdateSliderValue(*config, *saveData);
  });
  manager.ShowLevelIncreased.Add(*this, [this, isOwn](std::int32_t id) {
    if (isOwn(id)) SetStarActive(saveData->ShowLevel);
  });
  manager.LevelIncreased.Add(*this, [this, isOwn](std::int32_t id) {
    if (isOwn(id)) SetState(true);
  });
}

void AchievementItem::CreateStars() {
  for (std::int32_t level = 0; level < std::ssize(config->LevelsDatas); ++level) {
    auto& star = achievementStar.Create(*parrent).Get<AchievementStar>();
    star.SetActive(level < saveData->ShowLevel, *achievementViewConfig);
    stars.emplace_back(star);
  }
}

void AchievementItem::ShowTexts() {
  const auto* view = achievementViewConfig->Get(config->Id);
  if (!view) return;
  icon->SetSprite(view->Icon);
  title->SetText(InCapitals(view->TitleKey));
  desc->SetText(Texts().Get(view->DescKey));
}

void AchievementItem::UpdateView() {
  ShowTexts();
  const LevelData& reward = NextReward();
  currencyImage->SetSprite(currenciesViewConfig->Get(reward.CurrencyType).icon);
  rewardText->SetText("x" + std::to_string(reward.Reward));
  UpdateSliderValue(*config, *saveData);
  SetState(saveData->AplyCount > 0);
}

const LevelData& AchievementItem::NextReward() const {
  return LevelOrLast(*config, saveData->ShowLevel);
}

const LevelData& AchievementItem::GetLvlFromConfig(const AchivementConfigData& config,
                                                   const AchievementSaveData& saveData) {
  return LevelOrLast(config, saveData.Level);
}

void AchievementItem::UpdateSliderValue(const AchivementConfigData& config,
                                        const AchievementSaveData& saveData) {
  const double count = TheGame().StatisticManager().GetAhievementData(config.AchievementType);
  const double target = GetLvlFromConfig(config, saveData).Target;
  sliderController.UpdateSliderView(target, count);
  if (target < kLargestRead) return;
  const double percent = std::min(100 * count / target, 100.0);
  sliderController.currencyText->SetText(Engine::FormatNumber(percent, percent < 1 ? "0.###" : "0") + '%');
}

void AchievementItem::SetState(bool isNextState) {
  const bool isMaxLevel = saveData->Level == std::ssize(config->LevelsDatas);
  const bool isFinished = isMaxLevel && !isNextState;
  const ColorType color = isNextState ? ColorType::Purple : ColorType::DarkBrown;
  backGround->SetSprite(colorViewConfig->GetObject(Model::ObjectType::BackGround, color));
  shadow->SetActive(isFinished);
  button->Object().SetActive(isNextState);
  slider->SetActive(!isNextState && !isFinished);
}

void AchievementItem::SetStarActive(std::int32_t showLevel) {
  stars.at(static_cast<std::size_t>(showLevel - 1))->SetActive(true, *achievementViewConfig);
}

void AchievementItem::Claim() {
  if (saveData->AplyCount < 1) return;
  const LevelData& reward = NextReward();
  LetFly(reward);
  TheGame().CurrencyManager().AddCurrency(reward.CurrencyType, reward.Reward);
  TheGame().AchievementManager().ApplyAchievement(config->Id);
  UpdateView();
  if (saveData->AplyCount == 0) IndexChanged.Raise();
}

void AchievementItem::LetFly(const LevelData& reward) {
  const auto count = static_cast<std::int32_t>(std::clamp<double>(reward.Reward, 1, kMostIcons));
  // Drops have the numbers of their currencies.
  const Model::GameDropItemData icons(static_cast<Model::GameDropItemType>(reward.CurrencyType),
                                      currencyImage->Object().GetTransform().Position(), count, count);
  GameCore::DropItems::DropItemSystemFeature::DropAbovePanels(icons, {receiver});
}

void AchievementItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, backGround, icon, shadow, currencyImage, title, desc, rewardText, parrent,
                achievementStar, button, slider, sliderController);
}

}  // namespace Quenvale::Emberfield::UI::Achievement
