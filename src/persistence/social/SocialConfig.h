#pragma once

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::Social {

struct SocialConfig {
  bool doNotReconnectToTheSaveCloud = false;
  bool androidEnabled = false;
  bool iOSEnabled = false;
  bool showAchievementCompletionBanner = false;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, doNotReconnectToTheSaveCloud, androidEnabled, iOSEnabled,
                  showAchievementCompletionBanner);
  }
};

}  // namespace Quenvale::GameCore::Features::Social
