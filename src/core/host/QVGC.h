#pragma once

#include <source_location>

#include "core/features/Feature.h"
#include "core/host/AppEvents.h"

namespace Quenvale::GameCore {

class ApplicationSettings;
class GCBehaviour;
class GCConfig;

// Gives access to the game core from anywhere: QVGC::Features()->FindFeature<...>(). Before InternalInit, the
// getters log a warning and return null.
class QVGC {
 public:
  // Called by the host. Builds the registry, unless there is one.
  static void InternalInit(const GCConfig* config, GCBehaviour& behaviour);
  static bool IsInternalInitiated();

  static IFeatureStorage* Features();
  static const ApplicationSettings* AppSettings();
  static IAppEvents* AppEvents();

  // Waits for the resource caches, then starts the features. A failure shows an alert, whose button tries
  // again.
  static void Initialize(FeaturesInitOptions initOptions, Block<> onInitComplete);

  // `place` tells the analytics which code has ended the program.
  static void Quit(std::source_location place = std::source_location::current());
  // Lets the next host build a new registry. The old features stay, since objects may still use them.
  static void Dispose();
  static void ResetStaticState() { Dispose(); }
};

}  // namespace Quenvale::GameCore
