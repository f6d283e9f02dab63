#pragma once

#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::Alerts {

// Tells what this game is, and leads to its terms and its privacy policy.
struct AdditionalInformationAlert final : Alert {};

}  // namespace Quenvale::GameCore::Features::Alerts
