/*
 * Counts taps that follow each other quickly, and asks IDebugScreenAccess before it opens the
 * page.
 */
#include "ui/settings/SettingsDevModeController.h"

#include "core/clock/TimeModule.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<SettingsDevModeController> settingsDevModeControllerType;

}  // namespace

void SettingsDevModeController::OnCreated() {
  devModeButton->Clicked.Add(*this, [this] { TryActivateDevMode(); });
}

void SettingsDevModeController::TryActivateDevMode() {
  const std::int64_t time = Chronometer::TimeModule::ActualTime();
  // With a limit of 1, taps at 10, 11 and 12 count 1, 2, 3, while a tap at 14 starts again at 1.
  const bool isLate = static_cast<float>(time - lastTapTime) > maxDelayBetweenTaps;
  lastTapTime = time;
  tapCount = isLate ? 1 : tapCount + 1;
  if (tapCount < tapsToActivateDevMode) return;
  // Starts over even if access is then denied.
  tapCount = 0;
  const auto* access = QVGC::Features()->FindFeature<IDebugScreenAccess>();
  if (access && access->CanOpenDebugScreen()) {
    fragmentsSystem->ShowFragment(Screens::CoreFragmentKind::DebugMode);
  }
}

}  // namespace Quenvale::GameCore::Features::Settings
