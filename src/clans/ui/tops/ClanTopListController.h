#pragma once

#include <optional>

#include "clans/service/clanserver/ClanTops.h"
#include "clans/service/members/ClanSearch.h"
#include "clans/ui/tops/TopListController.h"

namespace Quenvale::Clans {

// A list of clans: the top of a country or of the world, recommendations, or the results of a search.
class ClanTopListController final : public TopListController {
 public:
  Engine::Event<const std::shared_ptr<Clan>&> OnSelected;
  Engine::Event<const std::vector<CountryTopEntry>&> OnCountriesTopCome;  // with the top of the world

  // Shows recommendations until OnSearchParamsChanged is called.
  void OnStartSearching();
  void OnSearchParamsChanged(const ClanSearch& newSearch);
  void OnFinishSearching();  // back to the top from before

  void InvalidateCache() override { recommendations.reset(); }
  void ShowOwnMark() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void LoadTop(std::int32_t page) override;
  bool HasPlaceFurtherDown() const override;

 private:
  void ShowTop(const TimeTopResponse& top, std::int32_t page);
  void ShowRecommendations(const TopResponse& response);
  void ShowFound(const ClanList& found, std::int32_t page);
  void PrepareCell(const std::shared_ptr<Clan>& clan, std::int64_t place, double score, std::int32_t page);
  void ShowTitles();

  Engine::Ref<Engine::SceneObject> noLocalClansFoundedContainer;
  Engine::Ref<Engine::SceneObject> noClansContainer;  // for the world and for recommendations
  Engine::Ref<Engine::SceneObject> notFoundedAlert;
  Engine::Ref<Engine::Text> notFoundedText;
  Engine::Ref<Engine::SceneObject> recomendationsTitle;
  Engine::Ref<Engine::SceneObject> findResultTitle;
  Engine::Ref<Engine::SceneObject> marksLegend;  // what the colours beside the clans mean

  std::shared_ptr<Clan> userClan;
  std::optional<TopResponse> recommendations;  // kept until the player's clan changes
  std::optional<ClanSearch> search;
  std::optional<TopType> typeBeforeSearch;  // empty outside a search
  bool hasFoundNothing = false;
};

}  // namespace Quenvale::Clans
