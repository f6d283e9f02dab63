// Lets a script decide how the ad network answers.

#include <stdexcept>

#include "application/Application.h"
#include "monetisation/ads/outside/MediationSdk.h"
#include "script/ScriptCommand.h"
#include "text/Numbers.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

// "Well", "Failing 204"
Engine::Task<> SetAnswers(std::string arguments) {
  const auto words = Engine::Split(arguments, " ");
  const auto answers = Engine::FromName<MediationAnswers>(words[0]);
  if (!answers) {
    throw std::runtime_error("it takes one of: " + std::string(EngineNames(MediationAnswers()).names));
  }
  const auto code = words.size() == 2 ? Engine::ParseInt(words[1]) : std::nullopt;
  // Failing needs a code and the other answers refuse one: "Failing 204" passes, while "Failing"
  // and "Well 204" throw. A code is looked for only if there are exactly two words, so "Failing
  // 204 5" throws too.
  if (code.has_value() != (answers == MediationAnswers::Failing)) {
    throw std::runtime_error(std::string(words[0]) +
                             (code ? " takes no code" : " takes the code of the failure"));
  }
  auto& sdk = Engine::The<MediationSdk>();
  // Nothing is changed before this point, so a rejected command leaves the earlier answers in
  // force. Loads already under way are affected too, because the SDK reads Answers when a load
  // ends.
  sdk.Answers = *answers;
  sdk.FailCode = code.value_or(0);
  co_return;
}

const Engine::ScriptCommand ads("ads",
                                "Well|Failing CODE|Silent|SilentStart: how loading an ad goes from now on",
                                SetAnswers);

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
