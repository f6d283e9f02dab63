#pragma once

#include <functional>
#include <string>

#include "core/adapters/ISessionInfoProvider.h"
#include "core/results/Callbacks.h"
#include "monetisation/referrals/RewardInformation.h"

namespace Quenvale::GameCore::Networking {
class NetworkRequest;
}

namespace Quenvale::GameCore::Features::Referrals {

// The way to the referral server, which knows who has followed whose link. The server believes a player by
// his own key, and the game what the server grants by a secret that both sides know.
class ConnectionBehaviour {
 public:
  struct Keys {
    std::string secret;
    std::string word;                     // stands in the digest of the server's answers alone
    std::function<std::string()> player;  // his private one, if there is a player yet
  };

  ConnectionBehaviour(std::string server, Keys keys, const ISessionInfoProvider* sessionInfo)
      : server(std::move(server)), keys(std::move(keys)), sessionInfo(sessionInfo) {}

  void GetLink(const std::string& playerId, Block<std::string> onSuccess, FailBlock onFail) const;
  void GetRewardInformation(const std::string& playerId, Block<RewardInformation> onSuccess,
                            FailBlock onFail) const;
  // Claims the reward for one installation.
  void TakeReward(const std::string& playerId, const std::string& rewardId, Block<RewardTakeAnswer> onSuccess,
                  FailBlock onFail) const;

 private:
  std::string GenerateUrl(const std::string& command) const { return server + "/" + command; }
  void AddKeyToRequest(const std::string& keyParameter, Networking::NetworkRequest& request,
                       const std::string& randKey) const;
  void AddDefaultKeys(Networking::NetworkRequest& request) const;

  const std::string server;
  const Keys keys;
  const ISessionInfoProvider* const sessionInfo;
};

}  // namespace Quenvale::GameCore::Features::Referrals
