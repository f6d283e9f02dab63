#include "persistence/analytics/SocialNetworkAnalytics.h"

#include <stdexcept>

#include "application/Application.h"
#include "persistence/analytics/SocialNetworkService.h"
#include "persistence/analytics/outside/SocialNetworkSdk.h"
#include "text/Numbers.h"

namespace Quenvale::GameCore::Features::Analytics {
namespace {

using Engine::Json;

const Engine::SettingsType<SocialNetworkAnalytics> socialNetworkAnalyticsType;

SocialNetworkSdk& SocialNetwork() {
  return Engine::The<SocialNetworkSdk>();
}

void ActivateApp() {
  SocialNetworkService::Instance().InitAndRun([] { SocialNetwork().ActivateApp(); });
}

// The network takes no null.
Json WithoutNulls(const Json& parameters) {
  Json result = Json::Object();
  for (const auto& [key, value] : parameters.Members())
    result.Set(key, value.IsNull() ? Json("null") : value);
  return result;
}

double AmountOf(const Json& purchase) {
  const auto amount = Engine::ParseDouble(purchase["amount"].ToString());
  if (!amount) throw std::invalid_argument("The purchase has no amount");
  return *amount;
}

void LogStandardEvent(const std::string& name, const Json& parameters) {
  if (name == "open_game_in_2_days") {
    SocialNetwork().LogAppEvent(SocialNetworkSdk::kCompletedRegistration,
                                Json::Object({{SocialNetworkSdk::kRegistrationMethod, "2 Days"}}));
  } else if (name == "open_game_in_7_days") {
    SocialNetwork().LogAppEvent(SocialNetworkSdk::kAchievementUnlocked,
                                Json::Object({{SocialNetworkSdk::kDescription, "7 Days"}}));
  } else if (name == "ads_view") {
    SocialNetwork().LogAppEvent(SocialNetworkSdk::kLevelAchieved);
  } else if (name == "tutorial_completed") {
    SocialNetwork().LogAppEvent(SocialNetworkSdk::kTutorialCompletion);
  } else if (name == "purchase") {
    SocialNetwork().LogPurchase(AmountOf(parameters), CommercePrice::DollarUnit, parameters);
  }
}

}  // namespace

void SocialNetworkAnalytics::Init(const Json&) {
  ActivateApp();
}
void SocialNetworkAnalytics::ResumeApp() {
  ActivateApp();
}

void SocialNetworkAnalytics::SendEvent(const std::string& name, const Json& parameters) {
  const Json sent = WithoutNulls(parameters);
  LogStandardEvent(name, sent);
  SocialNetwork().LogAppEvent(name, sent);
}
void SocialNetworkAnalytics::SendEvent(const std::string& name) {
  SocialNetwork().LogAppEvent(name);
}

}  // namespace Quenvale::GameCore::Features::Analytics
