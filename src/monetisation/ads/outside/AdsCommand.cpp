// Lets a script decide how the stand-in for the ad networks answers.

#include <stdexcept>

#include "application/Application.h"
#include "data/Json.h"
#include "monetisation/ads/outside/MediationSdk.h"
#include "script/ScriptCommand.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

Engine::Task<> SetAnswers(std::string arguments) {
  const std::size_t blank = arguments.find(' ');
  const auto answers = Engine::FromName<MediationAnswers>(arguments.substr(0, blank));
  if (!answers) {
    throw std::runtime_error("it takes one of: " + std::string(EngineNames(MediationAnswers()).names));
  }
  auto& sdk = Engine::The<MediationSdk>();
  sdk.Answers = *answers;
  if (blank != std::string::npos) sdk.FailCode = Engine::Json(arguments.substr(blank + 1)).ToInt();
  co_return;
}

const Engine::ScriptCommand ads("ads",
                                "Well|Failing|Silent|SilentStart [CODE]: how loading an ad goes from now on",
                                SetAnswers);

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
