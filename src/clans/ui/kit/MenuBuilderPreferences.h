#pragma once

#include <memory>
#include <string>

#include "data/Settings.h"
#include "libs/catalog/CatalogSprite.h"
#include "pictures/SpriteHandle.h"
#include "scene/Color.h"

namespace Quenvale::Clans {

// How a row of a context menu looks, and its text's key.
struct IMenuItemPreferences {
  virtual ~IMenuItemPreferences() = default;

  virtual const std::string& Text() const = 0;
  virtual Engine::Color IconColor() const = 0;
  virtual Engine::Color TextColor() const = 0;
  virtual std::shared_ptr<GameCore::CatalogSprite> Icon() const = 0;  // a new instance, for one load
};

// The look of a row with a picture of its own.
class MenuItemPreferences final : public IMenuItemPreferences {
 public:
  const std::string& Text() const override { return text; }
  Engine::Color IconColor() const override { return iconColor; }
  Engine::Color TextColor() const override { return textColor; }
  std::shared_ptr<GameCore::CatalogSprite> Icon() const override;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, icon, text, textColor, iconColor); }

 private:
  Engine::SpriteHandle icon;
  std::string text;
  Engine::Color textColor;
  Engine::Color iconColor;
};

// The look of a row with a picture from the atlas "core".
class ScaledMenuItemPreferences final : public IMenuItemPreferences {
 public:
  const std::string& Text() const override { return text; }
  Engine::Color IconColor() const override { return iconColor; }
  Engine::Color TextColor() const override { return textColor; }
  std::shared_ptr<GameCore::CatalogSprite> Icon() const override;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, iconName, text, iconColor, textColor); }

 private:
  std::string iconName;
  std::string text;
  Engine::Color iconColor;
  Engine::Color textColor;
};

// The rows that context menus are made of.
class MenuBuilderPreferences final : public Engine::SettingsObject {
 public:
  const IMenuItemPreferences& ProfileMenuItem() const { return profileMenuItemPreferences; }
  const IMenuItemPreferences& AnswerMenuItem() const { return answerMenuItemPreferences; }
  const IMenuItemPreferences& PromoteMenuItem() const { return promoteMenuItemPreferences; }
  const IMenuItemPreferences& DemoteMenuItem() const { return demoteMenuItemPreferences; }
  const IMenuItemPreferences& KickMenuItem() const { return kickMenuItemPreferences; }
  const IMenuItemPreferences& ClanMenuItem() const { return clanMenuItemPreferences; }
  const IMenuItemPreferences& PinMessageMenuItem() const { return fixMessageMenuItemPreferences; }
  const IMenuItemPreferences& UnpinMessageMenuItem() const { return unfixFixedMessageMenuItemPreferences; }
  const IMenuItemPreferences& ExpandPinnedMessageMenuItem() const {
    return expandFixedMessageMenuItemPreferences;
  }

  void Describe(Engine::Fields& field) override;

 private:
  ScaledMenuItemPreferences profileMenuItemPreferences;
  ScaledMenuItemPreferences answerMenuItemPreferences;
  ScaledMenuItemPreferences promoteMenuItemPreferences;
  ScaledMenuItemPreferences demoteMenuItemPreferences;
  ScaledMenuItemPreferences kickMenuItemPreferences;
  ScaledMenuItemPreferences clanMenuItemPreferences;
  ScaledMenuItemPreferences fixMessageMenuItemPreferences;
  ScaledMenuItemPreferences unfixFixedMessageMenuItemPreferences;
  ScaledMenuItemPreferences expandFixedMessageMenuItemPreferences;
};

}  // namespace Quenvale::Clans
