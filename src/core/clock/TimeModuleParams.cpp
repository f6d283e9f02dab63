#include "core/clock/TimeModuleParams.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const Engine::SettingsType<TimeModuleParams> type;

}  // namespace

const TimeModuleParams& TimeModuleParams::Default() {
  return dynamic_cast<const TimeModuleParams&>(Engine::GetSettings("Chronometer"));
}

void TimeModuleParams::Describe(Engine::Fields& field) {
  field("url", url);
  field("saltKey", saltKey);
  field("apiKey", apiKey);
  field("maxOfflinePauseTime", maxOfflinePauseTime);
  field("maxOfflineTime", maxOfflineTime);
  field("workWithoutInternet", workWithoutInternet);
  field("serverTimeDelay", serverTimeDelay);
}

}  // namespace Quenvale::GameCore::Features::Chronometer
