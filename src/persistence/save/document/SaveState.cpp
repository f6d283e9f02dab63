#include "persistence/save/document/SaveState.h"

#include "application/Application.h"
#include "application/Guid.h"
#include "application/Log.h"
#include "core/clock/TimeModule.h"
#include "data/Preferences.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

using Chronometer::TimeModule;

constexpr std::string_view kTimeKey = "time";
constexpr std::string_view kVersionKey = "version";
constexpr std::string_view kFirstLaunchTimeKey = "first_launch_time";
constexpr std::string_view kFirstTouchKey = "firstTouch";
constexpr std::string_view kDeviceIdKey = "deviceId";  // also the preference with this device's id
constexpr std::string_view kSaveKey = "save";

std::string IdOfThisDevice() {
  return Engine::The<Engine::Preferences>().GetText(kDeviceIdKey);
}

}  // namespace

void SaveState::FromJson(const Engine::Json& gm) {
  deviceId = gm[kDeviceIdKey].ToString();
  newDevice = deviceId.empty() || deviceId != IdOfThisDevice();
  loadedVersion = gm[kVersionKey].ToInt(SaveVersion);
  const Engine::Json& touched = gm[kFirstTouchKey];
  firstTouched = touched.ToBool(!touched.ToString().empty());
  firstLaunchTime = TimeModule::ReadTime(gm[kFirstLaunchTimeKey], TimeModule::ActualTime());
  // If the time is missing, no time counts as passed while the game was closed.
  prevSessionTime = TimeModule::ReadTime(gm[kTimeKey], TimeModule::TotalTime());
  for (const Engine::Json& record : gm[kSaveKey].Items()) {
    Engine::ReadTolerantly(record, loaded.emplace_back());
  }
}

Engine::Json SaveState::ToJson() {
  saveTime = TimeModule::TotalTime();
  MakeDeviceIdKnown();

  Engine::Json gm;
  gm.Set(kTimeKey, std::to_string(saveTime));
  gm.Set(kVersionKey, std::to_string(SaveVersion));
  gm.Set(kFirstLaunchTimeKey, std::to_string(firstLaunchTime));
  gm.Set(kFirstTouchKey, firstTouched ? "True" : "False");
  gm.Set(kDeviceIdKey, deviceId);
  Engine::Json& records = gm.Set(kSaveKey, Engine::Json::Array());
  for (const auto& saveable : saveables) records.Add(Engine::ToJson(saveable->ToSaveData()));
  return gm;
}

void SaveState::MakeDeviceIdKnown() {
  if (!deviceId.empty() && deviceId == IdOfThisDevice()) return;
  deviceId = Engine::NewGuid();
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetText(kDeviceIdKey, deviceId);
  // If the preferences can't be written, the game is saved all the same.
  Engine::Guarded("device id", [&] { preferences.Save(); });
}

}  // namespace Quenvale::GameCore::Features::Save
