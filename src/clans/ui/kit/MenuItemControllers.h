#pragma once

#include <memory>

#include "clans/service/player/PlayerProfileCache.h"
#include "clans/ui/kit/Menu.h"
#include "clans/ui/kit/PredefinedIconView.h"
#include "input/PointerEvents.h"
#include "scene/Component.h"
#include "ui/localization/Modificator.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

class MenuController;

// A row of a context menu. It catches presses, or ContextController would close the menu.
class MenuItemController : public Engine::Component,
                           public Engine::PointerDownHandler,
                           public Engine::PointerUpHandler,
                           public Engine::PointerClickHandler {
 public:
  void SetMenu(MenuController& newMenu) { menu = newMenu; }

  void OnPointerDown(const Engine::PointerEvent&) override {}
  void OnPointerUp(const Engine::PointerEvent&) override {}
  void OnPointerClick(const Engine::PointerEvent& event) override;

 protected:
  virtual std::shared_ptr<const Clans::MenuItem> MenuItem() const = 0;

 private:
  Engine::Ref<MenuController> menu;
};

class IconTextMenuItemController final : public MenuItemController {
 public:
  void SetIconTextItem(std::shared_ptr<const IconTextMenuItem> item);

  void Describe(Engine::Fields& field) override;

 private:
  std::shared_ptr<const Clans::MenuItem> MenuItem() const override { return iconTextItem; }

  Engine::Ref<GameCore::Views::CatalogSpriteView> iconImage;
  Engine::Ref<Engine::Text> text;
  GameCore::Features::Localization::Modificator localizationModificator =
      GameCore::Features::Localization::Modificator::ToUpper;
  std::shared_ptr<const IconTextMenuItem> iconTextItem;
};

// The head of a context menu, with what is already known about the player.
class ProfileMenuItemController final : public MenuItemController {
 public:
  void Inject(GameServer::PlayerProfileCache* newCache, const GameCore::PredefinedIconsContainer* newIcons);
  void SetProfileItem(std::shared_ptr<const ProfileMenuItem> item);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon, nicknameText); }

 private:
  std::shared_ptr<const Clans::MenuItem> MenuItem() const override { return profileItem; }

  Engine::Ref<PredefinedIconView> icon;
  Engine::Ref<Engine::Text> nicknameText;
  GameServer::PlayerProfileCache* profileCache = nullptr;
  const GameCore::PredefinedIconsContainer* profileIcons = nullptr;
  std::shared_ptr<const ProfileMenuItem> profileItem;
};

}  // namespace Quenvale::Clans
