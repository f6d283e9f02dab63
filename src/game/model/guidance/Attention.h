#pragma once

#include <cstdint>
#include <map>

#include "events/Event.h"
#include "game/model/IManager.h"
#include "game/model/IManagerWithCounter.h"

namespace Quenvale::Emberfield::Model {

class IGameMediator;

// Calls the player to the tabs behind which something waits for him. It knows how much that is, and what of
// it he has seen already; the latter only until the game ends.
class Attention final : public IManager {
 public:
  explicit Attention(IGameMediator& gameMediator) : gameMediator(gameMediator) {}

  // More or less may wait there now. Gold comes many times in a frame, so who shows the number asks for it
  // once a frame.
  Engine::Event<TabType> Changed;

  Engine::Task<> Initialize() override;

  std::int32_t CountWaiting(TabType tab) const;
  // What the tab's badge tells. While the tab is open the player sees what waits there, and where a look is
  // enough, it calls him again only once there is more, or a boss was too strong.
  std::int32_t CountUnseen(TabType tab, bool isOpen);

 private:
  bool IsLookEnough(TabType tab) const;
  std::int32_t CountUnseenArtefacts(bool isForgeOpen);
  void FollowBoss();
  void ForgetWhatWasSeen();

  IGameMediator& gameMediator;
  std::map<TabType, std::int32_t> seen;
  std::int32_t seenArtefacts = 0;  // that could grow the last time he opened the forge
  bool wasForgeOpen = false;
  bool isBossThere = false;
};

}  // namespace Quenvale::Emberfield::Model
