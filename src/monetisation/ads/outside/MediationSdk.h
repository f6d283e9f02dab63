#pragma once

#include <cstdint>
#include <set>
#include <string>

#include "data/Names.h"
#include "events/Event.h"
#include "monetisation/ads/RewardedAdCard.h"

namespace Quenvale::GameCore::Features::Ads {

// How the SDK answers from now on. Silent: loads get no answer. SilentStart: the start gets none either.
enum class MediationAnswers : std::int32_t { Well, Failing, Silent, SilentStart };
ENGINE_NAMES(MediationAnswers, Well, Failing, Silent, SilentStart)

// Stands for the SDK that gets ads from many networks. Here each ad is a RewardedAdCard. Everything else is
// as on a phone: an ad has to be loaded first, which takes a moment, and may fail or never be answered.
class MediationSdk {
 public:
  // The ads of one kind. All calls and notifications name an ad unit.
  class Ads {
   public:
    Ads(MediationSdk& sdk, bool giveRewards) : sdk(sdk), giveRewards(giveRewards) {}

    Engine::Event<const std::string&> Loaded;
    Engine::Event<const std::string&, std::int32_t> LoadFailed;
    Engine::Event<const std::string&, std::int32_t> DisplayFailed;
    Engine::Event<const std::string&> Displayed;
    Engine::Event<const std::string&> Clicked;
    Engine::Event<const std::string&> Hidden;  // watched or not

    // Only of ads that give rewards.
    Engine::Event<const std::string&, std::int32_t, const std::string&> LoadFailedWithReason;
    Engine::Event<const std::string&> RewardGranted;  // before Hidden

    void Load(const std::string& unit);  // joins the load that is under way
    bool IsReady(const std::string& unit) const { return loaded.contains(unit) && !sdk.card; }
    void Show(const std::string& unit);

   private:
    void EndLoad(const std::string& unit);

    MediationSdk& sdk;
    const bool giveRewards;
    std::set<std::string> loading;
    std::set<std::string> loaded;
  };

  Engine::Lifetime lifetime;
  Engine::Event<> Initialized;
  Ads Rewarded{*this, true};
  Ads Interstitials{*this, false};

  MediationAnswers Answers = MediationAnswers::Well;
  std::int32_t FailCode = 0;  // of loads that fail

  void SetKey(const std::string&) {}  // any will do
  void Initialize();

 private:
  Engine::Ref<RewardedAdCard> card;  // on the screen: until it has gone, no other ad can be shown
};

}  // namespace Quenvale::GameCore::Features::Ads
