/*
 * Hands the RateData of the core defaults to the platform's rating call. The in-app variant logs
 * an error with code -1, then does the same through a temporary DefaultRateRequester.
 */
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "core/results/Logger.h"
#include "libs/platform/NativeUtils.h"
#include "persistence/rating/IRateRequester.h"

namespace Quenvale::GameCore::Features::Rate {

void DefaultRateRequester::Request() {
  NativeUtils::OpenRate(QVGC::Features()->GetFeature<CoreDefaults::CoreDefaultsFeature>().RateData());
}

void AndroidInAppReviewRateRequester::Request() {
  Logger::Log(LogTag, "Error: [-1] No in-app review installed, falling back to opening store");
  DefaultRateRequester().Request();
}

}  // namespace Quenvale::GameCore::Features::Rate
