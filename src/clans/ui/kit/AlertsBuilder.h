#pragma once

#include <memory>
#include <string>

#include "core/results/Callbacks.h"
#include "ui/alerts/YesNoAlert.h"

// Questions that clan screens ask. AlertsFeature shows them. Both callbacks may be empty.
namespace Quenvale::Clans::AlertsBuilder {

using SharedAlert = std::shared_ptr<GameCore::Features::Alerts::YesNoAlert>;

SharedAlert CreateKickUserAlert(const std::string& userName, GameCore::Block<> onAccept,
                                GameCore::Block<> onCancel = {});
SharedAlert CreateLeaveClanAlert(GameCore::Block<> onAccept, GameCore::Block<> onCancel = {});
SharedAlert CreateDestroyClanAlert(GameCore::Block<> onAccept, GameCore::Block<> onCancel = {});
SharedAlert BadgesProAlert(GameCore::Block<> onAccept, GameCore::Block<> onCancel = {});

}  // namespace Quenvale::Clans::AlertsBuilder
