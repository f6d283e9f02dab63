#pragma once

#include <cstdint>
#include <string>

#include "core/features/Feature.h"
#include "core/results/Callbacks.h"
#include "persistence/social/SocialConfig.h"

namespace Quenvale::GameCore::Features::Social {

// The platform's service that players sign in to on a phone.
class ISocialPlatform {
 public:
  virtual ~ISocialPlatform() = default;
  virtual bool IsAuthenticated() const = 0;
  // `onEnd` gets whether the player is signed in, and a message such as "cancelled".
  virtual void Authenticate(Block<bool, const std::string&> onEnd) = 0;
};

// Signs the player in to the platform's service. Scores and achievements are not connected yet: the functions
// for them do nothing.
class SocialFeature final : public Feature {
 public:
  explicit SocialFeature(const SocialConfig& config, ISocialPlatform* platform = nullptr)
      : Feature(FeatureDependencyType::Social, "Social Feature"), config(config), platform(platform) {}

  const SocialConfig& Config() const { return config; }

  void Authenticate(Block<> onSucceed, FailBlock onFail);
  void ReportLeaderboardScore(const std::string& id, std::int64_t score, Block<> onSucceed,
                              FailBlock onFail) {}
  void ReportAchievementProgress(const std::string& id, double progress, Block<> onSucceed,
                                 FailBlock onFail) {}
  void ShowAchievementsUI() {}
  void ShowLeaderboardUI() {}

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions, IFeatureStorage&) override { co_return; }

 private:
  const SocialConfig& config;
  ISocialPlatform* const platform;  // null: none is connected yet
};

struct SocialFeatureExtensions {
  static SocialFeature* Social(const IFeatureStorage& storage) {
    return storage.FindFeature<SocialFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Social
