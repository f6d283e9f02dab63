#include "persistence/social/SocialFeature.h"

#include "application/Application.h"
#include "application/Log.h"
#include "core/features/FeatureBuilder.h"
#include "core/results/DelegateUtils.h"
#include "data/Preferences.h"

namespace Quenvale::GameCore::Features::Social {
namespace {

using DelegateUtils::SafeInvoke;

constexpr std::string_view kLastStateKey = "last_state_authenticated_play_service";  // a preference

const FeatureBuilder socialBuilder(FeatureDependencyType::Social,
                                   [](const GCConfig& config, IAppEvents&) -> std::unique_ptr<Feature> {
                                     const auto* record = config.Find<SocialConfig>("social");
                                     return record ? std::make_unique<SocialFeature>(*record) : nullptr;
                                   });

void KeepState(const std::string& state) {
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetText(kLastStateKey, state);
  Engine::Guarded("social", [&] { preferences.Save(); });
}

}  // namespace

void SocialFeature::Authenticate(Block<> onSucceed, FailBlock onFail) {
  if (!platform) return SafeInvoke(onFail, kUnknownError, "No active social platform");
  if (platform->IsAuthenticated()) return SafeInvoke(onSucceed);
  platform->Authenticate([onSucceed, onFail](bool hasSucceeded, const std::string& state) {
    KeepState(state);
    if (hasSucceeded) return SafeInvoke(onSucceed);
    SafeInvoke(onFail, kUnknownError, "Authenticate Failed With Message: " + state);
  });
}

}  // namespace Quenvale::GameCore::Features::Social
