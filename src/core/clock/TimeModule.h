#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "core/clock/ChronometerEvents.h"
#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "events/Event.h"
#include "frame/Task.h"
#include "motion/Motion.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::Features::Chronometer {

class ChronometerBehaviour;
struct TimeModuleParams;

// The game clock, by which timers, cooldowns and days are counted. It keeps two times:
//
//   TotalTime   the game's lifetime in seconds since its first launch, with pauses and the time it was closed
//   ActualTime  Unix seconds: the server's while the clock is valid, otherwise the device's
//
// There is one clock, which everybody reads through the static functions. Before Init, TotalTime is 0.
class TimeModule final {
 public:
  using UpdateEvent = Engine::Event<TimeModule&, const ChronometerEventArgs&>;
  using TickEvent = Engine::Event<TimeModule&, const ChronometerTickEventArgs&>;

  TimeModule(const TimeModule&) = delete;
  TimeModule& operator=(const TimeModule&) = delete;

  // Also creates the scene object that drives the clock. Without `timeParams`, the settings named
  // "Chronometer" are used.
  static void Init(const TimeModuleParams* timeParams);
  static bool IsInitiated() { return Instance() != nullptr; }
  static TimeModule* Instance();
  static void Unload();
  static void ResetStaticState();  // forgets the clock, but leaves its scene object

  static bool IsValid();
  static bool IsOffline();  // whether the settings allow play without the server's time

  static std::int64_t TotalTime() { return Read(&TimeModule::totalTime); }
  static std::int64_t ActualTime();
  static std::int64_t ServerTime() { return Read(&TimeModule::serverTime); }
  static std::int64_t SpendedTime() { return Read(&TimeModule::spendedTime); }
  static std::int64_t SessionTime() { return Read(&TimeModule::sessionTime); }
  static std::int64_t AfterResumeTime() { return Read(&TimeModule::afterResumeTime); }
  static std::int64_t OnlineTime() { return Read(&TimeModule::oldSessionsOnlineTime) + SessionTime(); }
  static std::int64_t LastSaveTime() { return Read(&TimeModule::lastSaveTime); }  // Unix seconds; 0: unknown
  static std::int64_t TimeFromLastSave();
  static std::int64_t TimeSinceSystemStartup();

  static UpdateEvent& ChronometerUpdated();  // after each Validate, and if a pause makes the clock invalid
  static TickEvent& Ticked();                // with all whole seconds since the last tick

  // Asks the server for its time.
  static void Validate();
  // Like Validate, but returns the outcome.
  static Engine::Task<ChronometerEventArgs> AskServer();
  // A callback that reports pauses in place of the engine. Null from the second call on.
  static std::function<void(bool paused)> RequestPauseHandler();

  Engine::Json ToJson();
  void FromJson(const Engine::Json& node);
  // Reads a saved time in seconds, and limits it so that later calculations can't overflow.
  static std::int64_t ReadTime(const Engine::Json& time, std::int64_t otherwise = 0);

  // For CheckOffline, see IHostChronometer.
  void CheckOffline(Block<> onSuccess);
  void ResetSessionTime();
  void ValidateTime();

  // Called by the behaviour that drives this clock. Any other call does nothing.
  bool RegisterChronometer(ChronometerBehaviour& behaviour);
  void Tick(const ChronometerBehaviour& behaviour, double seconds, bool isOfflineTick);
  void Resume(const ChronometerBehaviour& behaviour, std::int64_t pauseLength);
  void Invalidate(const ChronometerBehaviour& behaviour);
  void SetServerTime(const ChronometerBehaviour& behaviour, std::int64_t time);
  void ServerNotAvailable(const ChronometerBehaviour& behaviour);
  void ServerAnswerNotCorrect(const ChronometerBehaviour& behaviour);

  Engine::Lifetime lifetime;

 private:
  explicit TimeModule(const TimeModuleParams& timeParams);

  static std::int64_t Read(std::int64_t TimeModule::*time);
  std::int64_t BootTimeFromLastSave() const;
  std::int64_t DeviceTimeFromLastSave() const;
  void CreateChronometer();
  bool IsDrivenBy(const ChronometerBehaviour& behaviour) const;
  void GoOnWithoutServer(ChronometerEventType reason);
  void TryAgainLater();
  void Tell(ChronometerEventType eventType);
  bool IsOfflineTimeExceeded() const;
  void AskForServer();

  const TimeModuleParams& moduleParams;
  Engine::Ref<ChronometerBehaviour> chronometer;
  UpdateEvent chronometerUpdated;
  TickEvent ticked;

  bool valid = false;
  std::int64_t serverTime = 0;   // at the last validation
  std::int64_t spendedTime = 0;  // seconds since the last validation
  double timer = 0;              // the part of a second that has not ticked yet
  std::int64_t sessionTime = 0;
  std::int64_t afterResumeTime = 0;
  std::int64_t oldSessionsOnlineTime = 0;
  std::int64_t totalTime = 0;
  bool totalTimeCalculated = false;  // whether totalTime includes the time while the game was closed

  std::int64_t lastSaveTime = 0;
  std::int64_t lastSaveTimeSinceSystemStartup = 0;  // the boot clock at the last save; 0: unknown
  std::int64_t lastSaveDeviceTime = 0;              // the device's clock at the last save; 0: unknown
  std::int64_t startOfflineTime = -1;  // totalTime when a check last found the clock valid; -1: never

  Engine::Motion nextAttempt;  // to get the server's time
  Engine::Subscription offlineCheck;
  Block<> checkOfflineOnSuccess;
  std::weak_ptr<const int> openAlert;  // of AskForServer; expires with the alert
};

}  // namespace Quenvale::GameCore::Features::Chronometer
