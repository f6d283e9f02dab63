#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "clans/modules/warehouse/Warehouse.h"
#include "clans/ui/ClanFragment.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "libs/lists/InfiniteControllers.h"
#include "scene/ComponentType.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {
namespace {

using GameCore::GameResource;
using GameCore::Features::Localization::Modificator;
using GameCore::Features::Localization::TheTexts;
using GameCore::Features::Screens::ClanFragmentKind;
using GameCore::Features::Screens::Fragments::FragmentOpener;

// A resource, how much of it the player has, and how much he would have after the gift.
class GameResourceItem final : public Engine::Component {
 public:
  using OnClick = std::function<void(const GameResourceItem&)>;

  void SetData(const GameResource& resource, double currentAmount, double requestAmount, OnClick onClick);
  const GameCore::GameResource& GameResource() const { return shown; }
  double RequestAmount() const { return requestAmount; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, nameText, currentAmountText, resultAmountText, resourceImage, button);
  }

 protected:
  void OnCreated() override {
    button->Clicked.Add(*this, [this] { onClick(*this); });
  }

 private:
  Engine::Ref<Engine::Text> nameText;
  Engine::Ref<Engine::Text> currentAmountText;
  Engine::Ref<Engine::Text> resultAmountText;
  Engine::Ref<Engine::Image> resourceImage;
  Engine::Ref<Engine::Button> button;
  OnClick onClick;
  GameCore::GameResource shown;
  double requestAmount = 0;
};

class RequestResourceInfiniteAdapter final : public GameCore::InfiniteAdapter {
 public:
  explicit RequestResourceInfiniteAdapter(GameResourceItem::OnClick onResourceSelected)
      : onResourceSelected(std::move(onResourceSelected)) {}

  bool IsValidIndex(int index) const override {
    return index >= 0 && index < static_cast<int>(resources.size());
  }
  void BindItem(Engine::SceneObject& item, int index, int) override {
    const GameResource& resource = resources[static_cast<std::size_t>(index)];
    item.Get<GameResourceItem>().SetData(resource, warehouse.GetCurrentAmountOfResources(resource),
                                         warehouse.GetRequestingAmountOfResources(resource),
                                         onResourceSelected);
  }

 private:
  const Warehouse& warehouse = *FindWarehouse();
  const std::vector<GameResource> resources = warehouse.GenerateAvailableResourcesList();
  const GameResourceItem::OnClick onResourceSelected;
};

// Here the player asks his clan for a resource, with a single press.
class ResourceRequestFragment final : public ClanFragment {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::ResourceRequest; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, backgroundColor, controller, listGroup);
  }

 protected:
  void OnStart() override;

 private:
  void OnResourceSelected(const GameResourceItem& row);

  Engine::Color backgroundColor;
  Engine::Ref<GameCore::VerticalInfiniteController> controller;
  Engine::Ref<Engine::CanvasGroup> listGroup;
};

const Engine::ComponentType<GameResourceItem> gameResourceItemType;
const Engine::ComponentType<ResourceRequestFragment> resourceRequestFragmentType;
const FragmentOpener resourceRequestOpener(ClanFragmentKind::ResourceRequest, "clans/resources/RequestPage");

void GameResourceItem::SetData(const GameCore::GameResource& resource, double currentAmount,
                               double newRequestAmount, OnClick newOnClick) {
  shown = resource;
  requestAmount = newRequestAmount;
  onClick = std::move(newOnClick);
  const auto& game = *TheClans().State().Game();
  nameText->SetText(TheTexts().Get(resource.nameKey, Modificator::ToUpper));
  currentAmountText->SetText(game.AmountToPrettyString(currentAmount));
  resultAmountText->SetText(game.AmountToPrettyString(currentAmount + requestAmount));
  resourceImage->SetSprite(resource.icon);
}

void ResourceRequestFragment::OnStart() {
  controller->SetAdapter(std::make_shared<RequestResourceInfiniteAdapter>(
      [this](const GameResourceItem& row) { OnResourceSelected(row); }));
  controller->Initiate();
}

// After a failure the list stays locked until the page is opened again: the server may have received the
// request, even if its answer was lost.
void ResourceRequestFragment::OnResourceSelected(const GameResourceItem& row) {
  constexpr float kLockedAlpha = 0.5f;
  listGroup->SetInteractable(false);
  listGroup->SetAlpha(kLockedAlpha);
  StartLoading(backgroundColor);
  const auto fail = [this](std::int64_t code, const std::string& message) {
    GameCore::Logger::Error("Clans", Engine::Format("OnResourceSelected: {0}; {1}", code, message));
    GameCore::Features::Notifications::NotificationsFeatureExtensions::ShowWarning(
        "CLANS_ERROR_COMMON_TITLE");
    FinishLoading();
  };
  FindWarehouse()->RequestResource(row.GameResource(), row.RequestAmount(),
                                   Engine::Bound(*this, [this] { CloseRequest(); }),
                                   Engine::Bound(*this, fail));
}

}  // namespace
}  // namespace Quenvale::Clans
