#include "persistence/tracking/AppTrackingState.h"

#include <algorithm>

#include "application/Application.h"
#include "application/Log.h"
#include "data/Preferences.h"

namespace Quenvale::GameCore::Features::AppTracking {
namespace {

// Keys of preferences. The first one is also used in the save.
constexpr const char* kPreviousAlertTimeKey = "prvs_alrt_tm";
constexpr const char* kSystemAlertShownKey = "sstm_alrt_shwn";
constexpr const char* kHasAdvertisingIdKey = "has_idfa";

constexpr const char* kAlertViewCountKey = "alrt_vw_cnt";
constexpr const char* kAllowedEarlierKey = "allwd_earlr_in_alrt";

constexpr std::int32_t kMostViews = 1'000'000;  // a limit, in case somebody has changed the save

}  // namespace

AppTrackingState::AppTrackingState() {
  const auto& preferences = Engine::The<Engine::Preferences>();
  PreviousAlertTime = static_cast<std::int64_t>(preferences.GetFloat(kPreviousAlertTimeKey));
  SystemAlertShown = preferences.GetInt(kSystemAlertShownKey) == 1;
  const int hasAdvertisingId = preferences.GetInt(kHasAdvertisingIdKey, -1);
  if (hasAdvertisingId >= 0) HasAdvertisingId = hasAdvertisingId == 1;
}

void AppTrackingState::WritePreferences() const {
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetFloat(kPreviousAlertTimeKey, static_cast<float>(PreviousAlertTime));
  preferences.SetInt(kSystemAlertShownKey, SystemAlertShown);
  if (HasAdvertisingId) preferences.SetInt(kHasAdvertisingIdKey, *HasAdvertisingId);
  Engine::Guarded("app tracking", [&] { preferences.Save(); });
}

void AppTrackingState::FromJson(const Engine::Json& record) {
  if (record.IsNothing()) return;
  AlertViewCount = std::clamp(record[kAlertViewCountKey].ToInt(), 0, kMostViews);
  AllowedEarlierInAlert = record[kAllowedEarlierKey].ToBool();
  PreviousAlertTime = std::max(PreviousAlertTime, record[kPreviousAlertTimeKey].ToInt64());
}

Engine::Json AppTrackingState::ToJson() const {
  return Engine::Json::Object({{kPreviousAlertTimeKey, PreviousAlertTime},
                               {kAlertViewCountKey, AlertViewCount},
                               {kAllowedEarlierKey, AllowedEarlierInAlert}});
}

}  // namespace Quenvale::GameCore::Features::AppTracking
