#include "shelf/versus/ui/VersusEventViewConfig.h"

#include <algorithm>

#include "application/Application.h"
#include "scene/Scenes.h"
#include "shelf/versus/ui/VersusEventMapController.h"

namespace Quenvale::Clans {
namespace {

const Engine::SettingsType<VersusEventPointObjectsConfig> versusPointObjectsConfigType;
const Engine::SettingsType<VersusEventChestObjectsConfig> versusChestObjectsConfigType;
const Engine::SettingsType<VersusEventSubMenuConfig> versusSubMenuConfigType;
const Engine::SettingsType<VersusEventViewConfig> versusViewConfigType;

// The value of the first entry whose key is `wanted`; null if there is none.
template <class Entry, class Key, class Value>
const Value* FindFirst(const std::vector<Entry>& list, Key Entry::* key, const Key& wanted,
                       Value Entry::* value) {
  const auto found = std::ranges::find(list, wanted, key);
  return found == list.end() ? nullptr : &((*found).*value);
}

Engine::Template OrEmpty(const Engine::Template* found) {
  return found ? *found : Engine::Template();
}

}  // namespace

Engine::Template VersusEventPointObjectsConfig::GetPointObjectByType(const std::string& type) const {
  return OrEmpty(FindFirst(pointObjects, &PointObjectElement::type, type, &PointObjectElement::view));
}

Engine::Template VersusEventChestObjectsConfig::GetChestObjectByPlace(std::int32_t place) const {
  return OrEmpty(FindFirst(chestObjects, &ChestObjectElement::place, place, &ChestObjectElement::view));
}

Engine::Template VersusEventSubMenuConfig::GetSubMenuOfType(const std::string& type) const {
  return OrEmpty(FindFirst(subMenus, &CustomSubMenuElement::type, type,
                           &CustomSubMenuElement::versusEventAttackSubMenuController));
}

Engine::Template VersusEventAwardsConfig::GetTemplateByType(const std::string& type) const {
  return OrEmpty(FindFirst(awardsDataList, &AwardData::type, type, &AwardData::view));
}

std::vector<std::int32_t> VersusEventViewConfig::MapPointIds() const {
  Engine::SceneObject& sample =
      mapController.CreateInactive(Engine::The<Engine::Scenes>().Surviving().Root());
  std::vector<std::int32_t> ids;
  for (const auto& point : sample.Get<VersusEventMapController>().MapPoints()) ids.push_back(point.id);
  Engine::Destroy(sample);
  return ids;
}

const VersusEventMapRibbonElement* VersusEventViewConfig::FindRibbon(std::int32_t difficulty) const {
  const auto found = std::ranges::find(ribbons, difficulty, &VersusEventMapRibbonElement::difficulty);
  return found == ribbons.end() ? nullptr : &*found;
}

const Engine::Color* VersusEventViewConfig::FindClanColor(std::int32_t colorId) const {
  return FindFirst(clanColors, &VersusEventClanColorsElement::id, colorId,
                   &VersusEventClanColorsElement::mainColor);
}

void VersusEventViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, mapController, backgroundsConfig, tutorialElements, defaultRibbon, ribbons, clanColors,
                pointObjectsConfig, chestObjectsConfig, subMenuConfig, awardsConfig);
  field("updateInfoDelay", updateInfoDelay, Engine::AtLeast(1));
}

}  // namespace Quenvale::Clans
