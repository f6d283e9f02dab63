#include "game/screens/widgets/TimeText.h"

#include "libs/text/DateUtils.h"

namespace Quenvale::Emberfield::Utils {

std::string TimeText(GameCore::TimeSpan time) {
  namespace DateUtils = GameCore::DateUtils;
  return time.TotalHours() > 0 ? DateUtils::SecondsToHHMMSS(time) : DateUtils::SecondsToMMSS(time);
}

}  // namespace Quenvale::Emberfield::Utils
