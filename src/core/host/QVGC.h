#pragma once

#include <source_location>

#include "core/features/Feature.h"
#include "core/host/AppEvents.h"

namespace Quenvale::GameCore {

class ApplicationSettings;
class GCBehaviour;
class GCConfig;

// The one entry to the game core from anywhere: QVGC::Features()->FindFeature<...>(). Before the host exists,
// the look-ups warn and answer none.
class QVGC {
 public:
  // The host's part: builds the registry, once.
  static void InternalInit(const GCConfig* config, GCBehaviour& behaviour);
  static bool IsInternalInitiated();

  static IFeatureStorage* Features();
  static const ApplicationSettings* AppSettings();
  static IAppEvents* AppEvents();

  // Waits for the resource caches, then starts the features. A failure shows an alert, whose button tries
  // again.
  static void Initialize(FeaturesInitOptions initOptions, Block<> onInitComplete);

  // The place tells the analytics who wanted it.
  static void Quit(std::source_location place = std::source_location::current());
  // The next host begins anew. What still runs keeps its features until the program ends.
  static void Dispose();
  static void ResetStaticState() { Dispose(); }
};

}  // namespace Quenvale::GameCore
