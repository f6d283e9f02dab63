/*
 * Shows one player's icon, nick and star count, and marks the row of the local user. The count is
 * the caller's override or, without one, the player's total from the event data.
 */
#include "shelf/versus/ui/attack/VersusEventUserPreviewController.h"

#include <string>

#include "scene/ComponentType.h"
#include "shelf/versus/ui/VersusStandings.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<VersusEventUserPreviewController> versusUserPreviewType;

}  // namespace

void VersusEventUserPreviewController::SetData(const GameServer::ServerPlayer& player, bool localUser,
                                               const VersusEventData& data,
                                               const GameCore::PredefinedIconsContainer* icons,
                                               std::int32_t pointsOverride) {
  // An empty Icon leaves playerIcon as it is.
  if (!player.Icon.empty()) playerIcon->SetIcon(GameCore::Icon::Build(player.Icon), icons);
  selectedBackground->SetActive(localUser);
  nameText->SetText(player.Nick);
  // Compares with -1 rather than with 0, so an override of 0 is shown as "0".
  const bool hasOverride = pointsOverride != kAllStars;
  starCountText->SetText(
      std::to_string(hasOverride ? pointsOverride : VersusStandings::PlayerTotal(data, player.Id)));
}

}  // namespace Quenvale::Clans
