#include "shelf/versus/ui/attack/VersusEventClanAdditionalController.h"

#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventClanAdditionalController> versusClanAdditionalType;

}  // namespace

void VersusEventClanAdditionalController::SetData(std::int64_t starCount, bool isUserClan, const Clan& clan,
                                                  const GameCore::PredefinedIconsContainer* icons) {
  clanIcon->SetIcon(clan.Icon, icons);
  for (const auto& sign : {blockedClanImage, blockedCross, blockedNameImage}) sign->SetActive(clan.IsDeleted);
  selectedImage->SetActive(isUserClan);
  starImage->SetColor(clan.IsDeleted ? blockedColor : defaultStarColor);
  clanNameText->SetText(clan.Title);
  starCountText->SetText(GameCore::AmountUtils::ToPrettyString(static_cast<double>(starCount)));
}

void VersusEventClanAdditionalController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, clanIcon, blockedClanImage, blockedCross, blockedNameImage, selectedImage,
                clanNameText, starCountText, starImage, defaultStarColor, blockedColor);
}

}  // namespace Quenvale::Clans
