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

// Stands for the maker's plug-in on a phone, which finds out what the program itself can't ask the system. It
// answers every question in a later frame. Here there is no advertising id, no update and no emulator; tests
// say otherwise.
class PhonePlugin {
 public:
  enum class Answers { Well, Failing, Silent };

  Answers answers = Answers::Well;
  std::string advertisingId;
  bool hasUpdate = false;
  bool canStartUpdate = false;
  std::vector<std::string> emulatorProperties;
  bool simulatesTracking = false;  // the game is to ask an AppTrackingEditorProvider instead

  void GetAdvertisingId(Block<std::string> onSuccess, FailBlock onFail) const;

  void CheckUpdates(Block<> onDetected, Block<> onNotDetected, FailBlock onFail) const;
  bool CanStartImmediateUpdate() const { return canStartUpdate; }
  void UpdateImmediate(Block<> onStarted, FailBlock onFail) const;

  // Has no answer for a failure: it throws.
  void DetectEmulator(Block<EmulatorDetectResult> onFinished) const;

 private:
  void Answer(Block<> answer, FailBlock onFail) const;
};

// The start of the game waits for the plug-in no longer than this. What it says later is ignored.
inline constexpr float kLongestPluginWait = 5;

// Like Answer, but no answer in time is a Failure too.
template <class T, class Owner, class Operation>
Engine::Task<T> AnswerInTime(Owner& owner, Operation operation) {
  return GameCore::Answer<T>(owner, [&owner, operation](SuccessBlock<T> onSuccess, FailBlock onFail) {
    Engine::AfterRealTime(owner, kLongestPluginWait,
                          [onFail] { onFail(kUnknownError, "No answer in time"); });
    operation(std::move(onSuccess), onFail);
  });
}

}  // namespace Quenvale::GameCore
