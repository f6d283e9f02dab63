#include "ui/localization/TimeLeft.h"

#include "libs/text/DateUtils.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Localization {

std::string TimeLeft(std::int64_t seconds) {
  const auto& texts = TheTexts();
  if (seconds < 0) return texts.Get("BATTLE_PASS_ENDED", Modificator::ToUpper);
  return Engine::Format(DateUtils::BuildDDHHWithPlaceholderFlexible(static_cast<float>(seconds)),
                        texts.Get("BATTLER_PASS_DAY_SHORT"), texts.Get("HOURS_SHORT"));
}

}  // namespace Quenvale::GameCore::Features::Localization
