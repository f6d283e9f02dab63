#pragma once

#include <string>
#include <vector>

#include "core/results/Answer.h"
#include "motion/Motion.h"

namespace Quenvale::GameCore {

struct EmulatorDetectResult {
  bool IsDetected = false;
  std::vector<std::string> DetectedProperties;  // that gave the emulator away
};

// Stands for the plug-in that asks a phone's system what the game itself can't ask. Callbacks come in a later
// frame. By default there is no advertising id, no update and no emulator; tests can change that.
class PhonePlugin {
 public:
  enum class Answers { Well, Failing, Silent };

  Answers answers = Answers::Well;
  std::string advertisingId;
  bool hasUpdate = false;
  bool canStartUpdate = false;
  std::vector<std::string> emulatorProperties;
  bool simulatesTracking = false;  // the game then uses an AppTrackingEditorProvider

  void GetAdvertisingId(Block<std::string> onSuccess, FailBlock onFail) const;

  void CheckUpdates(Block<> onDetected, Block<> onNotDetected, FailBlock onFail) const;
  bool CanStartImmediateUpdate() const { return canStartUpdate; }
  void UpdateImmediate(Block<> onStarted, FailBlock onFail) const;

  // Throws at once if it fails, since it has no `onFail`.
  void DetectEmulator(Block<EmulatorDetectResult> onFinished) const;

 private:
  void Answer(Block<> answer, FailBlock onFail) const;
};

// Seconds that the start of the game waits for the plug-in. Later answers are ignored.
inline constexpr float kLongestPluginWait = 5;

// Like Answer, but fails if there is no answer within kLongestPluginWait.
template <class T, class Owner, class Operation>
Engine::Task<T> AnswerInTime(Owner& owner, Operation operation) {
  return GameCore::Answer<T>(owner, [&owner, operation](SuccessBlock<T> onSuccess, FailBlock onFail) {
    Engine::AfterRealTime(owner, kLongestPluginWait,
                          [onFail] { onFail(kUnknownError, "No answer in time"); });
    operation(std::move(onSuccess), onFail);
  });
}

}  // namespace Quenvale::GameCore
