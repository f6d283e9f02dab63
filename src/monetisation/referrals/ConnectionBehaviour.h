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

// Talks to the referral server, which knows who has followed whose link. The player's own key proves to the
// server who he is. A shared secret proves to the game that a reward comes from the server.
class ConnectionBehaviour {
 public:
  struct Keys {
    std::string secret;
    std::string word;                     // only used in the digest of the server's answers
    std::function<std::string()> player;  // his private key; empty if there is no player yet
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
