#pragma once

#include <memory>
#include <string>

#include "events/Event.h"
#include "libs/lists/InfiniteControllers.h"
#include "scene/Component.h"
#include "ui/countries/CountryListAdapter.h"
#include "ui/widgets/ScrollPaginator.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::CountrySelection {

// A strip of flags that the player can drag. The flag in the middle is the chosen country, whose name stands
// below.
class BaseCountrySelector : public Engine::Component {
 public:
  Engine::Event<const std::string&> OnCountryChange;

  // Shows the strip for the first time, with this country in the middle.
  void Initiate(const std::string& country);
  // Jumps to the country.
  void Select(const std::string& country);
  // Scrolls to the flag with this index in the strip.
  void SelectSmooth(int index);

  const std::string& Selected() const { return selected; }  // the country's code, in small letters

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void Setup(const CountriesContainer& container, CountriesContainer::Flags flags);
  bool NeedAnyCountry() const { return needAnyCountry; }

 private:
  void StartAt(int index);
  void OnCountrySelected(int index);
  void ShowName();

  Engine::Ref<HorizontalInfiniteController> infiniteController;
  Engine::Ref<Views::ScrollPaginator> paginator;
  Engine::Ref<Engine::Text> countryText;
  bool needAnyCountry = false;
  std::shared_ptr<CountryListAdapter> adapter;
  std::string selected;
};

}  // namespace Quenvale::GameCore::CountrySelection
