#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Tells the player that his bonus code takes effect at the next start.
struct BonusRestartAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
