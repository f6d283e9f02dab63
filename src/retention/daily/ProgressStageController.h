#pragma once

#include "retention/daily/ProgressController.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// A line that is as long as the list of days, and is filled up to the middle of today's cell.
class ProgressStageController final : public ProgressController {
 private:
  Engine::Task<> UpdateSlider() override;
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
