#include "clans/ui/kit/Menu.h"

#include "clans/ui/kit/MenuBuilderPreferences.h"
#include "libs/catalog/DirectReferenceSprite.h"

namespace Quenvale::Clans {

using GameCore::Block;

void Menu::Builder::AddPlayerMenuItem(const std::string& playerId, const Block<>& onSelect,
                                      bool withDefaultItem) {
  const bool hasHead = HasItems() && dynamic_cast<const ProfileMenuItem*>(items.front().get());
  if (hasHead) items.erase(items.begin());
  items.insert(items.begin(), std::make_shared<ProfileMenuItem>(playerId, onSelect));
  if (withDefaultItem) AddProfileItem(onSelect);
}

void Menu::Builder::AddProfileItem(Block<> onSelect) {
  Add(preferences.ProfileMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddAnswerItem(Block<> onSelect) {
  Add(preferences.AnswerMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddPromoteItem(Block<> onSelect) {
  Add(preferences.PromoteMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddDemoteItem(Block<> onSelect) {
  Add(preferences.DemoteMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddKickItem(Block<> onSelect) {
  Add(preferences.KickMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddClanItem(Block<> onSelect) {
  Add(preferences.ClanMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddPinMessageItem(Block<> onSelect) {
  Add(preferences.PinMessageMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddUnpinMessageItem(Block<> onSelect) {
  Add(preferences.UnpinMessageMenuItem(), std::move(onSelect));
}

void Menu::Builder::AddExpandPinnedMessageItem(Block<> onSelect) {
  Add(preferences.ExpandPinnedMessageMenuItem(), std::move(onSelect));
}

void Menu::Builder::Add(const IMenuItemPreferences& preset, Block<> onSelect) {
  AddCustomMenuItem(preset.Icon(), preset.Text(), preset.IconColor(), preset.TextColor(),
                    std::move(onSelect));
}

void Menu::Builder::AddCustomMenuItem(Engine::SpriteHandle icon, std::string text, Engine::Color iconColor,
                                      Engine::Color textColor, Block<> onSelect) {
  AddCustomMenuItem(std::make_shared<GameCore::DirectReferenceSprite>(std::move(icon)), std::move(text),
                    iconColor, textColor, std::move(onSelect));
}

void Menu::Builder::AddCustomMenuItem(std::shared_ptr<GameCore::CatalogSprite> icon, std::string text,
                                      Engine::Color iconColor, Engine::Color textColor, Block<> onSelect) {
  items.push_back(std::make_shared<IconTextMenuItem>(std::move(icon), std::move(text), iconColor, textColor,
                                                     std::move(onSelect)));
}

}  // namespace Quenvale::Clans
