#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// A code was redeemed that takes effect at the next start. Its view is to come beside it.
struct BonusRestartAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
