#include "clans/ui/kit/MenuController.h"

#include "clans/ui/kit/ContextController.h"
#include "clans/ui/kit/MenuItemControllers.h"
#include "core/results/DelegateUtils.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<MenuController> menuControllerType;

}  // namespace

void MenuController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, itemsRoot, profileItem, iconTextItem);
}

void MenuController::Inject(GameServer::PlayerProfileCache* profileCache,
                            const GameCore::PredefinedIconsContainer* profileIcons) {
  profileItem->Inject(profileCache, profileIcons);
  profileItem->SetMenu(*this);
}

void MenuController::SetContext(ContextController& newContext) {
  context = newContext;
}

void MenuController::SetMenu(std::shared_ptr<const Clans::Menu> newMenu) {
  menu = std::move(newMenu);
  if (menu) ShowRows();
}

void MenuController::ShowRows() {
  profileItem->Object().SetActive(false);
  std::size_t rows = 0;
  for (const auto& item : menu->Items()) {
    if (auto plain = std::dynamic_pointer_cast<const IconTextMenuItem>(item)) {
      Row(rows++).SetIconTextItem(std::move(plain));
    } else if (auto head = std::dynamic_pointer_cast<const ProfileMenuItem>(item)) {
      profileItem->SetProfileItem(std::move(head));
      profileItem->Object().SetActive(true);
    }
  }
  for (std::size_t i = rows; i < iconTextControllers.size(); ++i) {
    Engine::Destroy(iconTextControllers[i]->Object());
  }
  iconTextControllers.resize(rows);
}

IconTextMenuItemController& MenuController::Row(std::size_t index) {
  if (index == iconTextControllers.size()) {
    auto& row = iconTextItem.Create(*itemsRoot).Get<IconTextMenuItemController>();
    row.SetMenu(*this);
    iconTextControllers.push_back(row);
  }
  return *iconTextControllers[index];
}

void MenuController::OnItemSelected(std::shared_ptr<const MenuItem> item) {
  if (!item || !menu) return;
  context->Close();
  GameCore::DelegateUtils::SafeInvoke(item->onSelect);
}

}  // namespace Quenvale::Clans
