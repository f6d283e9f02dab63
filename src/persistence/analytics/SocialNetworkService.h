#pragma once

#include <vector>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Analytics {

// Starts the social network's SDK once, for all callers.
class SocialNetworkService {
 public:
  static SocialNetworkService& Instance();

  bool Initialized() const;
  // Runs the callback at once if the SDK is ready. Otherwise starts the SDK and runs the callback afterwards,
  // even if the start has failed. Callbacks keep their order.
  void InitAndRun(Block<> onInitFinish);

 private:
  void StartSdk();
  void RunSubscribers();

  std::vector<Block<>> subscribers;
  bool initializing = false;
};

}  // namespace Quenvale::GameCore::Features::Analytics
