/*
 * Draws one clan: its icon, name and stars, with signs for a deleted clan and for the player's
 * own. Views are filled again and again, also with another clan, so SetData sets both states of
 * each sign instead of just switching it on. Parts that a template may lack are skipped.
 */
#include "shelf/versus/ui/results/VersusEventClanPreviewController.h"

#include <string>

#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusStandings.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventClanPreviewController> versusClanPreviewType;

}  // namespace

void VersusEventClanPreviewController::SetData(const Clan& clan, bool localUserClan,
                                               const VersusEventData& data,
                                               const GameCore::PredefinedIconsContainer* icons,
                                               std::int32_t pointsOverride,
                                               const VersusEventViewConfig* versusEventViewConfig) {
  clanIcon->SetIcon(clan.Icon, icons);
  // These follow IsDeleted in both directions, so a view that showed a deleted clan is clean for
  // the next one.
  for (const auto& sign : {blockedClanImage, blockedNameImage, blockedCross}) sign->SetActive(clan.IsDeleted);
  selectedBackground->SetActive(localUserClan);
  if (starImage) starImage->SetColor(clan.IsDeleted ? blockedColor : defaultStarColor);
  // Saved once, before the first SetColor. Read at each call, it could pick up blockedColor from a
  // deleted clan and keep it for later ones.
  if (!defaultColor) defaultColor = nameText->GetColor();
  nameText->SetColor(clan.IsDeleted ? blockedColor : *defaultColor);
  nameText->SetText(clan.Title);

  const std::int32_t bonus = VersusStandings::HeldPointsBonus(data, clan.Id);
  const std::int32_t sum = VersusStandings::ClanTotal(data, clan.Id) + bonus;
  // With 120 stars and a bonus of 15 this shows 135. An override replaces the whole sum and gets
  // no bonus added, and an override of 0 shows "0".
  starText->SetText(std::to_string(pointsOverride == kAllStars ? sum : pointsOverride));
  // These two ignore the override: they show "+15" and "135" in the same example whatever starText
  // says.
  if (calculateAdditionalClanPointsText && afterCalculateClanTotalPointsText) {
    calculateAdditionalClanPointsText->SetText(Engine::Format("+{0}", bonus));
    afterCalculateClanTotalPointsText->SetText(std::to_string(sum));
  }
  if (normalNameGradient && selectedNameGradient) {
    normalNameGradient->SetActive(!localUserClan);
    selectedNameGradient->SetActive(localUserClan);
  }
  // Without a config there is no colour to look up, and clanLeftImage keeps the one it has.
  const Engine::Color* color =
      versusEventViewConfig ? VersusStandings::ClanColor(data, *versusEventViewConfig, clan.Id) : nullptr;
  if (clanLeftImage && color) clanLeftImage->SetColor(*color);
}

void VersusEventClanPreviewController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clanIcon, nameText, starText, blockedClanImage, blockedNameImage, blockedCross,
                selectedBackground, defaultStarColor, blockedColor, starImage, clanLeftImage);
  ENGINE_FIELDS(field, calculateAdditionalClanPointsText, afterCalculateClanTotalPointsText,
                normalNameGradient, selectedNameGradient);
}

}  // namespace Quenvale::Clans
