#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Asks the player to allow his phone to tell him what the clan writes.
struct ClanPushAlert final : Alert {};

// Says what such messages are for.
struct ClanPushDescriptionAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
