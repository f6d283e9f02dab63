#pragma once

#include "retention/daily/ProgressController.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// A line from the first day to the last, for days that stand side by side.
class ProgressLineController final : public ProgressController {
 private:
  Engine::Task<> UpdateSlider() override;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
