#include "application/Application.h"
#include "persistence/plugin/PhonePlugin.h"
#include "persistence/tracking/providers/AppTrackingAndroidProvider.h"
#include "persistence/tracking/providers/AppTrackingEditorProvider.h"

namespace Quenvale::GameCore::Features::AppTracking {

std::unique_ptr<AppTrackingProvider> AppTrackingProviderFactory::Create() {
  if (Engine::The<PhonePlugin>().simulatesTracking) return std::make_unique<AppTrackingEditorProvider>();
  return std::make_unique<AppTrackingAndroidProvider>();
}

}  // namespace Quenvale::GameCore::Features::AppTracking
