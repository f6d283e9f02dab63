#pragma once

#include <vector>

#include "core/results/Callbacks.h"

namespace Quenvale::GameCore::Features::Analytics {

// Starts the social network's SDK once, for all who need it.
class SocialNetworkService {
 public:
  static SocialNetworkService& Instance();

  bool Initialized() const;
  // Runs the callback at once if the SDK is ready; otherwise after its start, which this begins. The
  // callbacks keep their order, and come also if the start has failed.
  void InitAndRun(Block<> onInitFinish);

 private:
  void StartSdk();
  void RunSubscribers();

  std::vector<Block<>> subscribers;
  bool initializing = false;
};

}  // namespace Quenvale::GameCore::Features::Analytics
