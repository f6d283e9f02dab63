#pragma once

#include <memory>
#include <string>
#include <utility>
#include <vector>

#include "core/results/Callbacks.h"
#include "libs/catalog/CatalogSprite.h"
#include "pictures/SpriteHandle.h"
#include "scene/Color.h"

namespace Quenvale::Clans {

class MenuBuilderPreferences;
struct IMenuItemPreferences;

// A row of a context menu, and what choosing it does.
struct MenuItem {
  explicit MenuItem(GameCore::Block<> onSelect) : onSelect(std::move(onSelect)) {}
  virtual ~MenuItem() = default;

  GameCore::Block<> onSelect;
};

struct IconTextMenuItem final : MenuItem {
  IconTextMenuItem(std::shared_ptr<GameCore::CatalogSprite> icon, std::string text, Engine::Color iconColor,
                   Engine::Color textColor, GameCore::Block<> onSelect)
      : MenuItem(std::move(onSelect)),
        Icon(std::move(icon)),
        Text(std::move(text)),
        IconColor(iconColor),
        TextColor(textColor) {}

  const std::shared_ptr<GameCore::CatalogSprite> Icon;
  const std::string Text;  // a key
  const Engine::Color IconColor;
  const Engine::Color TextColor;
};

// The head of a menu: the player whom it is about.
struct ProfileMenuItem final : MenuItem {
  ProfileMenuItem(std::string playerId, GameCore::Block<> onSelect)
      : MenuItem(std::move(onSelect)), playerId(std::move(playerId)) {}

  const std::string playerId;
};

// A context menu for a message or a member. ContextController shows it.
class Menu {
 public:
  using ItemList = std::vector<std::shared_ptr<const MenuItem>>;
  class Builder;

  explicit Menu(ItemList items) : items(std::move(items)) {}
  const ItemList& Items() const { return items; }

 private:
  ItemList items;
};

// Builds context menus, one after another:
//
//   builder.Reset();
//   builder.AddPlayerMenuItem(playerId, openProfile, true);
//   if (isModerator) builder.AddKickItem(kick);
//   context.ShowContextMenu(builder.Build(), event.position);
class Menu::Builder {
 public:
  explicit Builder(const MenuBuilderPreferences& preferences) : preferences(preferences) {}

  bool HasItems() const { return !items.empty(); }

  // Adds the head, or replaces it. `withDefaultItem` also adds a row that does the same.
  void AddPlayerMenuItem(const std::string& playerId, const GameCore::Block<>& onSelect,
                         bool withDefaultItem);
  void AddProfileItem(GameCore::Block<> onSelect);
  void AddAnswerItem(GameCore::Block<> onSelect);
  void AddPromoteItem(GameCore::Block<> onSelect);
  void AddDemoteItem(GameCore::Block<> onSelect);
  void AddKickItem(GameCore::Block<> onSelect);
  void AddClanItem(GameCore::Block<> onSelect);
  void AddPinMessageItem(GameCore::Block<> onSelect);
  void AddUnpinMessageItem(GameCore::Block<> onSelect);
  void AddExpandPinnedMessageItem(GameCore::Block<> onSelect);
  void AddCustomMenuItem(Engine::SpriteHandle icon, std::string text, Engine::Color iconColor,
                         Engine::Color textColor, GameCore::Block<> onSelect);
  void AddCustomMenuItem(std::shared_ptr<GameCore::CatalogSprite> icon, std::string text,
                         Engine::Color iconColor, Engine::Color textColor, GameCore::Block<> onSelect);

  void Reset() { items.clear(); }
  std::shared_ptr<const Menu> Build() const { return std::make_shared<Menu>(items); }

 private:
  void Add(const IMenuItemPreferences& preset, GameCore::Block<> onSelect);

  const MenuBuilderPreferences& preferences;
  ItemList items;
};

}  // namespace Quenvale::Clans
