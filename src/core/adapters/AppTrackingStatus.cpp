#include "core/adapters/AppTrackingStatus.h"

#include "text/Unicode.h"

namespace Quenvale::GameCore {

AppTrackingStatus AppTrackingStatusUtils::FromString(std::string_view text) {
  for (const AppTrackingStatus status : Engine::AllOf<AppTrackingStatus>()) {
    if (Engine::EqualsIgnoringCase(Engine::NameOf(status), text)) return status;
  }
  return AppTrackingStatus::Undefined;
}

}  // namespace Quenvale::GameCore
