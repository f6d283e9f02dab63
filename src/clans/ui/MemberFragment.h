#pragma once

#include <memory>
#include <string>

#include "clans/ui/ClanFragment.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// A page on which leaders promote, demote or kick members. It then calls ReloadClan.
class MemberFragment : public ClanFragment {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, background); }

 protected:
  using SharedUser = std::shared_ptr<ClanUser>;

  virtual void ReloadClan() = 0;

  void PromoteUserRequest(const SharedUser& user);
  void DemoteUserRequest(const SharedUser& user);
  void KickUserRequest(const SharedUser& user);  // asks the player first

  // Call it after a failure. If the server has refused the request, reloads the clan; without a connection,
  // offers `repeat`, unless it is empty.
  void ShowOutcome(GameCore::Block<> repeat);

  void StartLoading() { ClanFragment::StartLoading(background->GetColor()); }
  void Log(const char* action, std::int64_t code, const std::string& message) const;

 private:
  GameCore::FailBlock Failure(const char* action, const char* textKey, GameCore::Block<> repeat);
  void KickUser(const std::string& playerId);

  Engine::Ref<Engine::Image> background;
};

}  // namespace Quenvale::Clans
