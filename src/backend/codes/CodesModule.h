#pragma once

#include <optional>
#include <string>
#include <vector>

#include "backend/NetworkBehaviour.h"
#include "backend/codes/ICodesAdapter.h"
#include "events/Event.h"
#include "frame/TaskSource.h"

namespace Quenvale::GameCore::General {

// Redeems bonus codes: those that the player types, and the one in the link that opened the game. What the
// server has accepted is never lost: codes that can't take effect yet are kept until they can.
class CodesModule {
 public:
  explicit CodesModule(NetworkBehaviour& network) : network(network) {}

  void Load(const Engine::Json& record);
  Engine::Json ToSave() const;
  // A code has to wait. The server takes it no second time, so it must outlast even a crash.
  Engine::Event<> OnCodeKept;

  // Adapters leave before they end. None takes the game's away.
  void SetGameCodesAdapter(ICodesAdapter* adapter);
  void AddCoreCodesAdapter(ICodesAdapter& adapter) { coreAdapters.push_back(&adapter); }
  void RemoveCoreCodesAdapter(ICodesAdapter& adapter) { std::erase(coreAdapters, &adapter); }

  // A code that the player has typed.
  Engine::Task<> TryRequestCode(std::string code);
  // The code of the link, and those that are kept.
  Engine::Task<> CheckPendingBonusData(bool onResume);
  // Tells the player what somebody else has given him for a code.
  void CodeActivated(const BonusData& bonusData) const;

 private:
  std::vector<ICodesAdapter*> Adapters() const;
  bool RequiresRestart(const BonusCode& code) const;
  BonusData Apply(const std::vector<BonusCode>& codes) const;

  using LinkedCode = Engine::TaskSource<std::optional<BonusCode>>;
  Engine::Task<BonusCode> Redeem(std::string code);
  Engine::Task<> RedeemLink(LinkedCode linkedCode);
  Engine::Task<BonusCode> CheckPendingQuery();
  void Keep(const BonusCode& code);

  NetworkBehaviour& network;
  std::vector<ICodesAdapter*> coreAdapters;
  ICodesAdapter* gameAdapter = nullptr;
  std::vector<BonusCode> cachedCodes;
};

}  // namespace Quenvale::GameCore::General
