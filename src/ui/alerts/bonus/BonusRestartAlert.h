#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// A code was redeemed that takes effect at the next start.
struct BonusRestartAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
