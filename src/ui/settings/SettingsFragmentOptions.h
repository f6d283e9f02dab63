#pragma once

#include <string>

#include "core/results/Callbacks.h"
#include "pictures/SpriteHandle.h"
#include "ui/fragments/FragmentOptions.h"

namespace Quenvale::GameCore::Features::Settings {

// Adds a button to the settings. It shows the icon, or the text if there is no icon.
class SettingsFragmentOptions final : public Screens::Options::FragmentOptions {
 public:
  std::string ActionButtonLocalisationKey;
  Engine::SpriteHandle ActionButtonIcon;
  Block<> ActionInvocationHandler;

  bool HasText() const { return !ActionButtonLocalisationKey.empty(); }
  bool HasIcon() const { return static_cast<bool>(ActionButtonIcon); }
  bool HasAny() const { return HasText() || HasIcon(); }
};

}  // namespace Quenvale::GameCore::Features::Settings
