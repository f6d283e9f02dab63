#include "shelf/versus/ui/VersusEventClanTopElementController.h"

#include <string>

#include "clans/service/core/ClansFeature.h"
#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusStandings.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventClanTopElementController> versusClanTopElementType;

}  // namespace

void VersusEventClanTopElementController::SetData(const Clan& clan,
                                                  const GameCore::PredefinedIconsContainer* icons,
                                                  bool localUserClan, const VersusEventData& data,
                                                  const VersusEventViewConfig& versusViewConfig) {
  using namespace VersusStandings;
  clanIcon->SetIcon(clan.Icon, icons);
  blockedImage->SetActive(clan.IsDeleted);
  blockedCross->SetActive(clan.IsDeleted);
  selectedImage->SetActive(localUserClan);
  for (const auto& divider : selectedDividers) divider->SetActive(localUserClan);
  starCountText->SetText(std::to_string(ClanTotal(data, clan.Id) + HeldPointsBonus(data, clan.Id)));

  const Engine::Color* color = ClanColor(data, versusViewConfig, clan.Id);
  if (!color) return;
  for (const auto& image : colorImages) {
    image->SetColor(*color);
    image->Object().SetActive(!localUserClan);
  }
}

void VersusEventClanTopElementController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clanIcon, blockedImage, blockedCross, selectedImage, selectedDividers, starCountText,
                colorImages);
}

void ShowClansOnTop(const std::vector<Engine::Ref<VersusEventClanTopElementController>>& places,
                    const VersusEventData& data, const VersusEventViewConfig& config) {
  for (std::size_t i = 0; i < places.size(); ++i) {
    places[i]->Object().SetActive(i < data.ClanList.size());
    if (i >= data.ClanList.size()) continue;
    const Clan& clan = *data.ClanList[i];
    places[i]->SetData(clan, TheClans().ClanIcons(), TheClans().State().IsUserClan(&clan), data, config);
  }
}

}  // namespace Quenvale::Clans
