#pragma once

#include <string>

#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "frame/Task.h"

namespace Quenvale::GameCore::Features::Analytics {

// Stands for the social network's SDK, which isn't connected yet: all calls go to the EventJournal.
class SocialNetworkSdk {
 public:
  // Events and parameters of which the network itself knows the meaning.
  static constexpr const char* kCompletedRegistration = "completed_registration";
  static constexpr const char* kRegistrationMethod = "registration_method";
  static constexpr const char* kAchievementUnlocked = "achievement_unlocked";
  static constexpr const char* kDescription = "description";
  static constexpr const char* kLevelAchieved = "level_achieved";
  static constexpr const char* kTutorialCompletion = "tutorial_completion";

  bool IsInitialized() const { return initialized; }
  // Takes a moment; the callback comes when it has ended, well or not.
  void Initialize(Block<> onComplete);

  // Whether the network may use the player's data for ads.
  void SetAdvertiserTrackingEnabled(bool enabled);
  void ActivateApp();
  void LogAppEvent(const std::string& name, const Engine::Json& parameters = {});
  void LogPurchase(double amount, const std::string& currency, const Engine::Json& parameters);

 private:
  Engine::Task<> InitializeAsync(Block<> onComplete);

  bool initialized = false;
};

}  // namespace Quenvale::GameCore::Features::Analytics
