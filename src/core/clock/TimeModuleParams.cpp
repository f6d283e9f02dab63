#include "core/clock/TimeModuleParams.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const Engine::SettingsType<TimeModuleParams> timeModuleParamsType;

}  // namespace

const TimeModuleParams& TimeModuleParams::Default() {
  return dynamic_cast<const TimeModuleParams&>(Engine::GetSettings("Chronometer"));
}

void TimeModuleParams::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, url, saltKey, apiKey, maxOfflinePauseTime, maxOfflineTime, workWithoutInternet,
                serverTimeDelay);
}

}  // namespace Quenvale::GameCore::Features::Chronometer
