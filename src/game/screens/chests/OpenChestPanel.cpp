#include "game/screens/chests/OpenChestPanel.h"

#include <algorithm>
#include <utility>

#include "core/drops/DropItemSystemFeature.h"
#include "game/model/configuration/Configuration.h"
#include "game/model/configuration/CurrenciesViewConfig.h"
#include "game/model/configuration/FirstWith.h"
#include "game/model/configuration/StoreItemViewConfig.h"
#include "game/model/drops/GameDropItemData.h"
#include "game/model/requests/RoutArguments.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI {
namespace {

using ::Emberfield::Services::Router::RoutArgKeys;

const Engine::ComponentType<OpenChestPanel> openChestPanelType;

constexpr float kEmptyChestAlpha = 0.46f;  // of the title, once the chest is empty
constexpr float kLidTime = 0.4f;

}  // namespace

void OpenChestPanel::OnStart() {
  nextButton->Clicked().Add(*this, [this](auto&) { ShowNext(); });
  endButton->Clicked().Add(*this, [this](auto&) { Close(); });
}

Engine::Task<> OpenChestPanel::Init() {
  co_await UICanvas::Init();
  const auto chest =
      Router().GetRoutArgData<Model::ChestRoutArg>(RoutArgKeys::Alerts::OpenChest::chestRoutArg);
  const Model::Configuration& configuration = TheGame().Configuration();
  chestData =
      &Model::GetFirstWith(configuration.GameConfig().Collections->Chests, &Model::ChestData::Id, chest.Id);
  viewData = &configuration.GetViewConfig<Model::StoreItemViewConfig>()->Get(chest.StoreId);

  ResetView();
  skeleton->SetSkeleton(viewData->skeletonDataAsset);
  skeleton->Play(0, "idle_1", true);
  UpdateView();
  Object().SetActive(true);
}

void OpenChestPanel::UpdateView() {
  title->SetText(Texts().Get("Store/" + viewData->titleKey, Modificator::ToUpper));
}

void OpenChestPanel::ResetView() {
  rewardIndex = 0;
  title->SetAlpha(1);
  hint->SetActive(true);
  endButton->Object().SetActive(chestData->Rewards.empty());
  purse->Object().SetActive(false);
  for (const auto& endPoint : endPoints) endPoint->SetActive(false);
  for (const auto& card : std::exchange(items, {})) Engine::Destroy(card->Object());
}

void OpenChestPanel::ShowNext() {
  const auto& rewards = chestData->Rewards;
  if (rewardIndex >= rewards.size()) return;
  const std::size_t index = rewardIndex++;
  const bool isFirst = index == 0;
  const bool isLast = rewardIndex == rewards.size();

  PlayOpening(isFirst, isLast);
  if (isLast && !isFirst) title->SetAlpha(kEmptyChestAlpha);
  purse->Object().SetActive(true);
  purse->InitItems({rewards[index].CurrencyType});
  Engine::SceneObject& endPoint = *endPoints.at(std::min(index, endPoints.size() - 1));
  endPoint.SetActive(true);
  CardAnimation(rewards[index], endPoint, isFirst ? kLidTime : 0);
  hint->SetActive(!isLast);
  endButton->Object().SetActive(isLast);
}

void OpenChestPanel::PlayOpening(bool isFirst, bool isLast) {
  skeleton->Play(0, isFirst ? "open_1" : isLast ? "open_3" : "open_2");
  skeleton->Queue(0, isLast ? "idle_3" : "idle_2", true);
}

void OpenChestPanel::CardAnimation(const Model::RewardData& reward, Engine::SceneObject& endPoint,
                                   float delay) {
  auto& card = chestItemTemplate.Create(*spawnPoint).Get<ChestItem>();
  items.emplace_back(card);
  card.Init(reward, *TheGame().Configuration().GetViewConfig<Model::CurrenciesViewConfig>());
  DropAnimation(card, reward.CurrencyType);

  Engine::SceneObject& object = card.Object();
  const Engine::Vector3 start = spawnPoint->GetTransform().Position();
  const float size = object.GetTransform().LocalScale().x;
  object.SetParent(&endPoint, false);
  object.GetTransform().SetPosition({endPoint.GetTransform().Position().x, start.y, start.z});
  object.GetTransform().SetLocalScale({});

  constexpr float kFlightTime = 0.3f;
  Engine::Animate(card).InRealTime().Delay(delay).MoveLocal(object, {}, kFlightTime);
  Engine::Animate(card)
      .InRealTime()
      .Delay(delay)
      .Scale(object, 1.4f * size, kFlightTime / 2)
      .Scale(object, size, kFlightTime / 2);
  Engine::Animate(card)
      .InRealTime()
      .Delay(delay)
      .Turn(object, {0, 0, -375}, kFlightTime)
      .Rotate(object, 0, kFlightTime / 2)
      .Call([&object] { object.GetTransform().SetLocalRotation({}); });  // the turns may end a little askew
}

void OpenChestPanel::DropAnimation(const ChestItem& card, Model::CurrencyType currency) {
  const auto drops = GameCore::DropItems::DropItemSystemFeature::ActiveSystem();
  if (!drops) return;
  // Drops have the numbers of their currencies.
  const Model::GameDropItemData drop(static_cast<Model::GameDropItemType>(currency),
                                     card.Object().GetTransform().Position(), 5, 10);
  drops->DropItem(drop, receiver, coins);
}

void OpenChestPanel::Describe(Engine::Fields& field) {
  UICanvas::Describe(field);
  ENGINE_FIELDS(field, nextButton, endButton, receiver, purse, coins, hint, chestItemTemplate, spawnPoint,
                endPoints, skeleton, title);
}

}  // namespace Quenvale::Emberfield::UI
