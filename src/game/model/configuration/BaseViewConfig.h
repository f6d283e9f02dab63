#pragma once

#include "data/Settings.h"

namespace Quenvale::Emberfield::Model {

// The base of the settings that say how things look.
class BaseViewConfig : public Engine::SettingsObject {};

}  // namespace Quenvale::Emberfield::Model
