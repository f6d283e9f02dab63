#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Settings.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "scene/Color.h"
#include "scene/Template.h"

// How a game's versus event looks. Searches by type or place give the first entry that fits, or an empty
// template.
namespace Quenvale::Clans {

struct VersusEventBackgroundsConfig {
  GameCore::CatalogSingleSprite chestsBackground;  // behind the chests of all places
  GameCore::CatalogSingleSprite chestBackground;   // behind a single chest

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, chestsBackground, chestBackground); }
};

// A page of the tutorial.
struct VersusEventTutorialViewElementConfig {
  GameCore::CatalogSingleSprite icon;
  std::string headerLocalizationKey;
  std::string descriptionLocalizationKey;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, icon, headerLocalizationKey, descriptionLocalizationKey);
  }
};

struct VersusEventMapRibbonElement {
  std::int32_t difficulty = 0;  // the stars for a battle won on the point
  Engine::Color mainColor;
  Engine::Color decorColor;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, difficulty, mainColor, decorColor); }
};

struct VersusEventClanColorsElement {
  std::int32_t id = 0;  // see VersusEventData::ClanColorIds
  Engine::Color mainColor;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, id, mainColor); }
};

// What stands on the map, by the type of the point.
class VersusEventPointObjectsConfig final : public Engine::SettingsObject {
 public:
  struct PointObjectElement {
    std::string type;
    Engine::Template view;  // with a VersusEventPointViewController

    void Describe(Engine::Fields& field) {
      field("type", type);
      field("template", view);
    }
  };

  Engine::Template GetPointObjectByType(const std::string& type) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, pointObjects); }

 private:
  std::vector<PointObjectElement> pointObjects;
};

class VersusEventChestObjectsConfig final : public Engine::SettingsObject {
 public:
  struct ChestObjectElement {
    std::int32_t place = 0;
    Engine::Template view;  // with a VersusEventChestViewController

    void Describe(Engine::Fields& field) {
      field("place", place);
      field("template", view);
    }
  };

  Engine::Template GetChestObjectByPlace(std::int32_t place) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, chestObjects); }

 private:
  std::vector<ChestObjectElement> chestObjects;
};

// What opens when a point is pressed, by its type.
class VersusEventSubMenuConfig final : public Engine::SettingsObject {
 public:
  struct CustomSubMenuElement {
    std::string type;
    Engine::Template versusEventAttackSubMenuController;

    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, type, versusEventAttackSubMenuController); }
  };

  Engine::Template GetSubMenuOfType(const std::string& type) const;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, subMenus); }

 private:
  std::vector<CustomSubMenuElement> subMenus;
};

// How the rewards in a chest look.
class VersusEventAwardsConfig {
 public:
  struct AwardData {
    std::string type;
    Engine::Template view;  // with a VersusEventBaseAwardObject

    void Describe(Engine::Fields& field) {
      field("type", type);
      field("template", view);
    }
  };

  Engine::Template GetTemplateByType(const std::string& type) const;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, awardsDataList); }

 private:
  std::vector<AwardData> awardsDataList;
};

class VersusEventViewConfig final : public Engine::SettingsObject {
 public:
  // With a VersusEventMapController.
  const Engine::Template& MapController() const { return mapController; }
  std::vector<std::int32_t> MapPointIds() const;

  const VersusEventBackgroundsConfig& BackgroundsConfig() const { return backgroundsConfig; }
  const std::vector<VersusEventTutorialViewElementConfig>& TutorialElements() const {
    return tutorialElements;
  }
  // For points that the player can't attack again yet.
  const VersusEventMapRibbonElement& DefaultRibbon() const { return defaultRibbon; }
  const std::vector<VersusEventMapRibbonElement>& Ribbons() const { return ribbons; }
  const std::vector<VersusEventClanColorsElement>& ClanColors() const { return clanColors; }
  const VersusEventPointObjectsConfig& PointObjectsConfig() const { return *pointObjectsConfig; }
  const VersusEventChestObjectsConfig& ChestObjectsConfig() const { return *chestObjectsConfig; }
  const Clans::VersusEventSubMenuConfig& VersusEventSubMenuConfig() const { return *subMenuConfig; }
  const VersusEventAwardsConfig& AwardsConfig() const { return awardsConfig; }
  float UpdateInfoDelay() const { return updateInfoDelay; }

  // Null if there is no entry for this difficulty or colour.
  const VersusEventMapRibbonElement* FindRibbon(std::int32_t difficulty) const;
  const Engine::Color* FindClanColor(std::int32_t colorId) const;

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Template mapController;
  VersusEventBackgroundsConfig backgroundsConfig;
  std::vector<VersusEventTutorialViewElementConfig> tutorialElements;
  VersusEventMapRibbonElement defaultRibbon;
  std::vector<VersusEventMapRibbonElement> ribbons;
  std::vector<VersusEventClanColorsElement> clanColors;
  Engine::Settings<VersusEventPointObjectsConfig> pointObjectsConfig;
  Engine::Settings<VersusEventChestObjectsConfig> chestObjectsConfig;
  Engine::Settings<Clans::VersusEventSubMenuConfig> subMenuConfig;
  VersusEventAwardsConfig awardsConfig;
  float updateInfoDelay = 0;  // seconds between two requests of RefreshIfDue
};

}  // namespace Quenvale::Clans
