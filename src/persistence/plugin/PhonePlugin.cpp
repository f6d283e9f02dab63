#include "persistence/plugin/PhonePlugin.h"

#include <stdexcept>
#include <utility>

#include "core/results/DelegateUtils.h"
#include "frame/Wait.h"

namespace Quenvale::GameCore {
namespace {

constexpr const char* kProblem = "The phone's plug-in has failed";

Engine::Task<> CallInNextFrame(Block<> answer) {
  co_await Engine::NextFrame();
  DelegateUtils::SafeInvoke(answer);
}

}  // namespace

void PhonePlugin::Answer(Block<> answer, FailBlock onFail) const {
  if (answers == Answers::Silent) return;
  if (answers == Answers::Failing) {
    answer = [onFail = std::move(onFail)] { DelegateUtils::SafeInvoke(onFail, kUnknownError, kProblem); };
  }
  Engine::Detach(CallInNextFrame(std::move(answer)));
}

void PhonePlugin::GetAdvertisingId(Block<std::string> onSuccess, FailBlock onFail) const {
  Answer([onSuccess = std::move(onSuccess), id = advertisingId] { onSuccess(id); }, std::move(onFail));
}

void PhonePlugin::CheckUpdates(Block<> onDetected, Block<> onNotDetected, FailBlock onFail) const {
  Answer(hasUpdate ? std::move(onDetected) : std::move(onNotDetected), std::move(onFail));
}

void PhonePlugin::UpdateImmediate(Block<> onStarted, FailBlock onFail) const {
  Answer(std::move(onStarted), std::move(onFail));
}

void PhonePlugin::DetectEmulator(Block<EmulatorDetectResult> onFinished) const {
  if (answers == Answers::Failing) throw std::runtime_error(kProblem);
  const EmulatorDetectResult result{!emulatorProperties.empty(), emulatorProperties};
  Answer([onFinished = std::move(onFinished), result] { onFinished(result); }, {});
}

}  // namespace Quenvale::GameCore
