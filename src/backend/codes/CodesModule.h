#pragma once

#include <string>
#include <vector>

#include "backend/NetworkBehaviour.h"
#include "backend/codes/ICodesAdapter.h"
#include "events/Event.h"
#include "frame/TaskSource.h"
#include "persistence/save/GivenOnce.h"

namespace Quenvale::GameCore::General {

// Redeems bonus codes: those that the player types, and the one in the link that opened the game. Each pays
// once a save. Codes that can't take effect yet, and those of links, are kept until their goods are saved.
class CodesModule {
 public:
  // The player's save keeps what was given.
  CodesModule(NetworkBehaviour& network, Features::Save::GivenOnce& given) : network(network), given(given) {}

  void Load(const Engine::Json& record);
  Engine::Json ToSave() const;
  Engine::Event<> OnKeptCodesChanged;  // they must outlast even a crash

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
  bool IsKnown(const BonusCode& code) const;
  // What the player gets for it now: nothing for what he has had, or as long as nobody knows the code.
  BonusData Give(const BonusCode& code);
  BonusData Apply(const BonusCode& code) const;

  Engine::Task<BonusCode> Redeem(std::string code);
  Engine::Task<> RedeemLink(Engine::TaskSource<Engine::Done> end);
  Engine::Task<BonusCode> CheckPendingQuery();
  void Keep(const BonusCode& code);
  void Forget(const std::string& id);

  NetworkBehaviour& network;
  Features::Save::GivenOnce& given;
  std::vector<ICodesAdapter*> coreAdapters;
  ICodesAdapter* gameAdapter = nullptr;
  std::vector<BonusCode> cachedCodes;
};

}  // namespace Quenvale::GameCore::General
