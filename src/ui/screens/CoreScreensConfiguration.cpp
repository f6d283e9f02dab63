#include "ui/screens/CoreScreensConfiguration.h"

namespace Quenvale::GameCore::Features::Screens {

Engine::Template CoreFragments::Of(CoreFragmentKind kind) const {
  switch (kind) {
    case CoreFragmentKind::Settings:
      return settings;
    case CoreFragmentKind::DebugMode:
      return devMode;
    case CoreFragmentKind::Events:
      return events;
    case CoreFragmentKind::LuckyWheel:
      return luckyWheel;
    case CoreFragmentKind::Languages:
      return languages;
    case CoreFragmentKind::Quests:
      return quests;
    default:
      return {};  // the arena and the battle pass have no page
  }
}

}  // namespace Quenvale::GameCore::Features::Screens
