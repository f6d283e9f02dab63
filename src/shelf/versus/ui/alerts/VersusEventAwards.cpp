#include "shelf/versus/ui/alerts/VersusEventAwards.h"

#include "frame/Wait.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/VersusEventChestViewController.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventBaseAwardObject> versusBaseAwardType;
const Engine::ComponentType<VersusEventAwardsSpawnController> versusAwardsType;

}  // namespace

void VersusEventAwardsSpawnController::Initialize() {
  SpawnAwards();
  if (GameCore::InLandscapeOrientation()) Run(ShowFirst());
}

void VersusEventAwardsSpawnController::SpawnAwards() {
  for (const auto& reward : chestEntity->Rewards()) {
    const Engine::Template view = awardsConfig->GetTemplateByType(reward->Type());
    if (view) view.Create(*awardsParent).Get<VersusEventBaseAwardObject>().SetData(reward);
  }
}

Engine::Task<> VersusEventAwardsSpawnController::ShowFirst() {
  co_await Engine::EndOfFrame();
  Engine::RectTransform& content = scrollView->Content();
  const float width = content.Size().x;
  if (width > scrollView->Viewport().Size().x) {
    content.SetAnchoredPosition({width / 2, content.AnchoredPosition().y});
  }
}

void ShowChest(Engine::SceneObject& parent, std::int32_t place,
               std::shared_ptr<const VersusEventChest> chest) {
  const Engine::Template view =
      TheVersusEvent().EventViewConfig().ChestObjectsConfig().GetChestObjectByPlace(place);
  if (!view) return;
  Engine::SceneObject& shown = view.Create(parent);
  shown.Rect().SetAnchors({0, 0}, {1, 1});
  shown.Rect().SetSizeDelta({0, 0});
  shown.Rect().SetAnchoredPosition({0, 0});
  shown.Get<VersusEventChestViewController>().Initialize(std::move(chest));
}

}  // namespace Quenvale::Clans
