#include "core/features/FeatureBuilder.h"

#include <algorithm>

#include "data/TypeRegister.h"

namespace Quenvale::GameCore {
namespace {

using enum FeatureDependencyType;

// The registry's order: FindFeature searches in it, and features start and save in it. Their DependencyMask
// can delay a start.
constexpr FeatureDependencyType kOrder[] = {Analytics,
                                            Localization,
                                            Alerts,
                                            Notifications,
                                            BackPress,
                                            Emulator,
                                            Chronometer,
                                            VORN,
                                            VORNFiles,
                                            Sessions,
                                            CoreDefaults,
                                            GDPR,
                                            AppUpdate,
                                            Rate,
                                            AppTracking,
                                            Ads,
                                            Referrals,
                                            GameServer,
                                            Screens,
                                            QVGames,
                                            DropItemSystem,
                                            Clans,
                                            LuckyWheel,
                                            SaveExchange,
                                            Save,
                                            Vibration,
                                            Settings,
                                            DebugMode,
                                            AutoClickerDetector,
                                            Events,
                                            Social,
                                            Quests,
                                            DailyLogin,
                                            Rewards,
                                            Roulette};

auto PlaceOf(const FeatureBuilder* builder) {
  return std::ranges::find(kOrder, builder->kind);
}

// Filled before main begins, and only read from then on.
std::vector<const FeatureBuilder*>& Builders() {
  static std::vector<const FeatureBuilder*> builders;
  return builders;
}

}  // namespace

FeatureBuilder::FeatureBuilder(FeatureDependencyType kind, Build build, std::source_location place)
    : kind(kind), build(std::move(build)), place(place) {
  auto& builders = Builders();
  for (const FeatureBuilder* other : builders) {
    if (other->kind == kind) Engine::StopForDoubleEntry(Engine::NameOf(kind), other->place, place);
  }
  builders.insert(std::ranges::upper_bound(builders, PlaceOf(this), {}, PlaceOf), this);
}

const std::vector<const FeatureBuilder*>& FeatureBuilder::All() {
  return Builders();
}

}  // namespace Quenvale::GameCore
