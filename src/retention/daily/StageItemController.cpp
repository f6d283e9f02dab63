#include "retention/daily/StageItemController.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<StageItemController> stageItemControllerType;

}  // namespace

void StageItemController::OnCreated() {
  element->OnTakeReward.Add(*this, [this](const SharedDropItem& dropItem) {
    badge->UpdateView();
    OnTakeReward.Raise(dropItem);
  });
  element->OnAdsTakeReward.Add(
      *this, [this](const SharedDropItem& dropItem) { OnAdsTakeReward.Raise(*this, dropItem); });
}

void StageItemController::SetData(DailyLoginPanel& panel, DailyLoginFeature& feature,
                                  const DailyLoginRewardsConfig& data) {
  day = data.Day;
  element->SetData(panel, feature, data);
  badge->SetData(feature, day);
  UpdateView();
}

void StageItemController::UpdateView() {
  element->UpdateView();
  badge->UpdateView();
}

void StageItemController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, element, badge);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
