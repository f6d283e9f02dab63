#pragma once

#include <string>
#include <vector>

#include "clans/service/clanserver/ClanTops.h"
#include "clans/ui/ClanPages.h"
#include "clans/ui/tops/SearchingController.h"
#include "clans/ui/tops/TopSwitchController.h"
#include "clans/ui/widgets/CountryTopView.h"
#include "clans/ui/widgets/RollableItem.h"

namespace Quenvale::Clans {

// The upper part of a page with lists of clans. It rolls up during a search. Emberfield uses
// ClanTopHeaderController instead.
class ClanTopRollable final : public RollableItem {
 public:
  void Inject(SearchingController& searching, const std::string& currentCountry);
  void SwitchTop(TopType newType);
  void UpdateCountriesTop(const std::vector<CountryTopEntry>& countriesEntry);

  const Engine::Ref<Engine::Button>& CreateClanButton() const { return createClanButton; }
  TopSwitchController& TopSwitch() const { return *topSwitch; }

  void Describe(Engine::Fields& field) override;

 private:
  void OnSearchingStarted();
  void OnSearchingFinished();
  Engine::Task<> RollDownLater();

  Engine::Ref<TopSwitchController> topSwitch;
  Engine::Ref<Engine::Image> playerCountryImage;
  std::vector<Engine::Ref<CountryTopView>> countryTopViews;
  std::vector<Engine::Ref<Engine::SceneObject>> searchContainers;
  Engine::Ref<Engine::SceneObject> topTabsContainer;
  Engine::Ref<Engine::SceneObject> countryTopContainer;
  Engine::Ref<Engine::SceneObject> createClanContainer;
  Engine::Ref<Engine::SceneObject> rollupContainer;
  Engine::Ref<Engine::Button> createClanButton;
  TopType topType = TopType::Local;
  bool hasCountryTop = false;
};

}  // namespace Quenvale::Clans
