#include "core/clock/TimeModuleParams.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const Engine::SettingsType<TimeModuleParams> type;

}  // namespace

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
