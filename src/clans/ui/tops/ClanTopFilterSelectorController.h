#pragma once

#include <string>
#include <vector>

#include "clans/ui/tops/TopListController.h"
#include "core/catalogs/CountriesContainer.h"
#include "widgets/Dropdown.h"

namespace Quenvale::Clans {

// Selects the region and the period of the tops.
class ClanTopFilterSelectorController final : public Engine::Component {
 public:
  Engine::Event<TopType> TopTypeChanged;  // by the player
  Engine::Event<DateType> DateTypeChanged;

  // `newClanCountry` is empty if the player has no clan.
  void SetCountries(const GameCore::CountriesContainer& newCountries, std::string newPlayerCountry,
                    std::string newClanCountry);
  void ResetTopType(TopType type);  // raises no event
  // The top of players uses the player's own country, and has no recommendations.
  void SetTarget(TopTargetType target);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  struct Place {
    TopType placeType = TopType::Local;
    std::string textLabel;  // a text's key; TopType::Local shows a country instead
    Engine::SpriteHandle picture;
    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, placeType, textLabel, picture); }
  };
  struct Date {
    DateType dateType = DateType::AllTime;
    std::string textLabel;
    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, dateType, textLabel); }
  };

  void UpdateRegionOptions();
  void UpdateDateOptions();
  Engine::Dropdown::Option OptionOf(const Place& place) const;

  Engine::Ref<Engine::Dropdown> topTypeSelector;
  Engine::Ref<Engine::Dropdown> dateSelector;
  std::vector<Place> topTypeSelectorArray;
  std::vector<Date> dateSelectorArray;

  const GameCore::CountriesContainer* countries = nullptr;
  std::string playerCountry;
  std::string clanCountry;
  bool isClanTop = true;
  TopType topType = TopType::Local;
  std::vector<TopType> offeredTypes;  // in the order of the options
};

}  // namespace Quenvale::Clans
