#include "core/clock/ChronometerBehaviour.h"

#include <limits>
#include <optional>
#include <string>

#include "application/Application.h"
#include "application/Random.h"
#include "core/clock/TimeModule.h"
#include "core/clock/TimeModuleParams.h"
#include "core/results/Logger.h"
#include "data/Digest.h"
#include "data/Json.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "network/Network.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Chronometer {
namespace {

const Engine::ComponentType<ChronometerBehaviour> chronometerBehaviourType;

constexpr double kAnswerLimit = 5;  // seconds

// The server's time. Empty unless the answer proves that the game's own server sent it for this very request.
std::optional<std::int64_t> ReadServerTime(const std::string& body, const std::string& salt,
                                           const std::string& apiKey) {
  const Engine::Json answer = Engine::Json::TryParse(body);
  const std::string time = answer["response"]["time"].ToString();
  const std::string proof = answer["response"]["out_key"].ToString();
  if (!Engine::EqualsIgnoringCase(proof, Engine::Md5(time + salt + apiKey))) return std::nullopt;
  return Engine::ParseInt64(time);
}

}  // namespace

void ChronometerBehaviour::RegisterParams(const TimeModuleParams& params) {
  if (!awakeCalled && !moduleParams) moduleParams = &params;
}

void ChronometerBehaviour::OnCreated() {
  awakeCalled = true;
  TimeModule* clock = TimeModule::Instance();
  if (!clock || !clock->RegisterChronometer(*this)) return Engine::Destroy(*this);
  if (!moduleParams) moduleParams = &TimeModuleParams::Default();
}

void ChronometerBehaviour::OnFrame() {
  const auto& frame = Engine::The<Engine::Clock>();
  double seconds = frame.RealFrameTime();
  if (afterPause) {
    // The real frame time may include the pause, which Resume has already counted.
    seconds = frame.TimeScale() > 0 ? frame.FrameTime() / frame.TimeScale() : 0;
    afterPause = false;
  }
  if (TimeModule* clock = TimeModule::Instance()) clock->Tick(*this, seconds, false);
}

void ChronometerBehaviour::OnPause(bool paused) {
  if (!pauseFromExternal) ChangePause(paused);
}

std::function<void(bool)> ChronometerBehaviour::TakeOverPauses() {
  pauseFromExternal = true;
  return Engine::Bound(*this, [this](bool paused) { ChangePause(paused); });
}

void ChronometerBehaviour::ChangePause(bool paused) {
  afterPause = !paused;
  const std::int64_t now = TimeModule::TimeSinceSystemStartup();
  if (paused) {
    pauseTime = now;
  } else if (TimeModule* clock = TimeModule::Instance()) {
    clock->Resume(*this, now - pauseTime);
  }
}

void ChronometerBehaviour::RequestServerTime() {
  if (!moduleParams) {
    Logger::Warning("TimeModule", "Не установлен TimeModuleParams");
    if (TimeModule* clock = TimeModule::Instance()) clock->ServerNotAvailable(*this);
    return;
  }
  const int number = Engine::The<Engine::Random>().Whole(0, std::numeric_limits<int>::max());
  const std::string salt = std::to_string(number);
  const std::string address = moduleParams->url + "?" + moduleParams->saltKey + "=" + salt;
  const auto take = [this, salt](const Engine::HttpAnswer& answer) { TakeAnswer(answer, salt); };
  Engine::The<Engine::Network>().Get({.url = address, .timeLimit = kAnswerLimit}, Engine::Bound(*this, take));
}

void ChronometerBehaviour::TakeAnswer(const Engine::HttpAnswer& answer, const std::string& salt) {
  TimeModule* clock = TimeModule::Instance();
  if (!clock) return;
  if (!answer.IsSuccess()) return clock->ServerNotAvailable(*this);
  const auto time = ReadServerTime(answer.body, salt, moduleParams->apiKey);
  if (!time) return clock->ServerAnswerNotCorrect(*this);
  clock->SetServerTime(*this, *time);
}

}  // namespace Quenvale::GameCore::Features::Chronometer
