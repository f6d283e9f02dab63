/*
 * Holds the one static object that represents SkAdNetworkConfiguration among the engine's settings
 * types.
 */
#include "monetisation/ads/attribution/SkAdNetworkConfiguration.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

const Engine::SettingsType<SkAdNetworkConfiguration> skAdNetworkConfigurationType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
