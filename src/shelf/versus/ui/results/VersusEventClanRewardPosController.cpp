/*
 * Draws the podium of the finished event, one block for each clan, whose height and number follow
 * from the clan's place. ShowPodium hands the clans to the blocks through FillByPlace, which hides
 * blocks without a clan.
 */
#include "shelf/versus/ui/results/VersusEventClanRewardPosController.h"

#include <string>

#include "clans/service/core/ClansFeature.h"
#include "scene/ComponentType.h"
#include "shelf/versus/VersusEvent.h"
#include "shelf/versus/ui/results/FillByPlace.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventClanRewardPosController> versusClanRewardPosType;

}  // namespace

void VersusEventClanRewardPosController::SetData(const Clan& clan,
                                                 const GameCore::PredefinedIconsContainer* icons,
                                                 bool localUserClan, std::int32_t clanPlace) {
  clanIcon->SetIcon(clan.Icon, icons);
  positionImage->SetColor(localUserClan ? selectedColor : defaultColor);
  positionText->SetText(std::to_string(clanPlace));
  // Any place other than 1 and 2 gets the third height, so a block for place 4 would stand as high
  // as one for place 3.
  const float lower = clanPlace == 2 ? secondPosHeight : thirdPosHeight;
  layoutElement->SetPreferredHeight(clanPlace == 1 ? firstPosHeight : lower);
}

void VersusEventClanRewardPosController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, positionImage, positionText, clanIcon, layoutElement, firstPosHeight, secondPosHeight,
                thirdPosHeight, defaultColor, selectedColor);
}

void ShowPodium(const VersusEventPodium& places, const VersusEventData& data) {
  FillByPlace(places, data, [](VersusEventClanRewardPosController& place, const Clan& clan) {
    // The number and the height come from GetPlaceByClanId, not from the block's index in
    // `places`. Were two clans both given place 1, both blocks would get firstPosHeight.
    place.SetData(clan, TheClans().ClanIcons(), TheClans().State().IsUserClan(&clan),
                  TheVersusEvent().GetPlaceByClanId(clan.Id));
  });
}

}  // namespace Quenvale::Clans
