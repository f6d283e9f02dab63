#pragma once

#include <memory>

#include "canvas/CanvasGroup.h"
#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/Menu.h"
#include "clans/ui/kit/MenuBuilderPreferences.h"
#include "core/catalogs/PredefinedIconsContainer.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"
#include "ui/backpress/IBackPressListener.h"

namespace Quenvale::Clans {

class MenuController;

// Lies over a screen, unseen, and shows a menu where the finger is. A press beside the menu closes it, and so
// does the back key. The template clans/ContextMenu has one.
class ContextController final : public Engine::Component,
                                public Engine::PointerDownHandler,
                                public GameCore::Features::BackPress::IBackPressListener {
 public:
  void Inject(GameServer::PlayerProfileCache* profileCache,
              const GameCore::PredefinedIconsContainer* profileIcons);
  const MenuBuilderPreferences& Preferences() const { return *preferences; }

  // The point is in pixels of the screen. Nothing happens while there is a menu already.
  void ShowContextMenu(std::shared_ptr<const Menu> menu, Engine::Vector2 screenPoint);
  void Close();

  // The view alone; its menu stays.
  void Show();
  void Hide();

  void OnPointerDown(const Engine::PointerEvent& event) override;
  bool OnBackPress() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void Place(Engine::Vector2 screenPoint);

  Engine::Settings<MenuBuilderPreferences> preferences;
  Engine::Ref<MenuController> menuController;
  Engine::Ref<Engine::CanvasGroup> group;
};

}  // namespace Quenvale::Clans
