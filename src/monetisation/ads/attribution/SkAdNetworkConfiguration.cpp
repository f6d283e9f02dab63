#include "monetisation/ads/attribution/SkAdNetworkConfiguration.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

const Engine::SettingsType<SkAdNetworkConfiguration> type;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Ads
