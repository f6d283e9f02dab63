#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Asks the player to allow push messages from his clan.
struct ClanPushAlert final : Alert {};

// Explains what push messages from the clan are for.
struct ClanPushDescriptionAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
