#pragma once

#include <cstdint>

#include "scene/Component.h"
#include "ui/fragments/FragmentsSystem.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Settings {

// The feature with the debug page implements this. Without such a feature, the page can't be opened.
class IDebugScreenAccess {
 public:
  virtual ~IDebugScreenAccess() = default;
  virtual bool CanOpenDebugScreen() const = 0;
};

// Opens the debug page after several quick taps on `devModeButton`, which doesn't look like a button.
class SettingsDevModeController final : public Engine::Component {
 public:
  void Inject(const Screens::Fragments::FragmentsSystem& pages) { fragmentsSystem = &pages; }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, devModeButton, tapsToActivateDevMode, maxDelayBetweenTaps);
  }

 protected:
  void OnCreated() override;

 private:
  void TryActivateDevMode();

  Engine::Ref<Engine::Button> devModeButton;
  std::int32_t tapsToActivateDevMode = 3;
  float maxDelayBetweenTaps = 1;  // seconds

  const Screens::Fragments::FragmentsSystem* fragmentsSystem = nullptr;  // of the page around it
  std::int32_t tapCount = 0;
  std::int64_t lastTapTime = 0;
};

}  // namespace Quenvale::GameCore::Features::Settings
