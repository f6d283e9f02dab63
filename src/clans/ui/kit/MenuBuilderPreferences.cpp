#include "clans/ui/kit/MenuBuilderPreferences.h"

#include "libs/catalog/DirectReferenceSprite.h"
#include "navigation/fitting/atlases/CatalogAtlasCache.h"
#include "navigation/fitting/atlases/UICache.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<MenuBuilderPreferences> menuBuilderPreferencesType;

}  // namespace

std::shared_ptr<GameCore::CatalogSprite> MenuItemPreferences::Icon() const {
  return std::make_shared<GameCore::DirectReferenceSprite>(icon);
}

std::shared_ptr<GameCore::CatalogSprite> ScaledMenuItemPreferences::Icon() const {
  using namespace GameCore::Scaling;
  const auto atlas = UICache::TakeAtlas(std::string(CoreCache::CacheKey));
  return atlas ? atlas->GetCatalogSprite(iconName) : nullptr;
}

void MenuBuilderPreferences::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, profileMenuItemPreferences, answerMenuItemPreferences, promoteMenuItemPreferences,
                demoteMenuItemPreferences, kickMenuItemPreferences, clanMenuItemPreferences,
                fixMessageMenuItemPreferences, unfixFixedMessageMenuItemPreferences,
                expandFixedMessageMenuItemPreferences);
}

}  // namespace Quenvale::Clans
