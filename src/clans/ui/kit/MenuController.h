#pragma once

#include <memory>
#include <vector>

#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/Menu.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

class ContextController;
class IconTextMenuItemController;
class ProfileMenuItemController;

// Shows the items of a context menu as rows.
class MenuController final : public Engine::Component {
 public:
  void Inject(GameServer::PlayerProfileCache* profileCache,
              const GameCore::PredefinedIconsContainer* profileIcons);
  void SetContext(ContextController& newContext);

  // After SetMenu(nullptr), the rows stay until the next menu.
  const std::shared_ptr<const Clans::Menu>& Menu() const { return menu; }
  void SetMenu(std::shared_ptr<const Clans::Menu> newMenu);

  void OnItemSelected(std::shared_ptr<const MenuItem> item);

  void Describe(Engine::Fields& field) override;

 private:
  IconTextMenuItemController& Row(std::size_t index);
  void ShowRows();

  Engine::Ref<Engine::SceneObject> itemsRoot;
  Engine::Ref<ProfileMenuItemController> profileItem;
  Engine::Template iconTextItem;
  std::vector<Engine::Ref<IconTextMenuItemController>> iconTextControllers;
  std::shared_ptr<const Clans::Menu> menu;
  Engine::Ref<ContextController> context;
};

}  // namespace Quenvale::Clans
