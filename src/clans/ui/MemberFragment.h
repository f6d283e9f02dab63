#pragma once

#include <memory>
#include <string>

#include "clans/ui/ClanFragment.h"
#include "widgets/Image.h"

namespace Quenvale::Clans {

// A page on which a leader of the clan meets its members. Each act ends with the clan loaded anew.
class MemberFragment : public ClanFragment {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, background); }

 protected:
  using SharedUser = std::shared_ptr<ClanUser>;

  virtual void ReloadClan() = 0;

  void PromoteUserRequest(const SharedUser& user);
  void DemoteUserRequest(const SharedUser& user);
  void KickUserRequest(const SharedUser& user);  // asks first

  // After a failure. Who was refused sees how the clan is now; who has no connection can try again. Without a
  // way to do that, the page is as it was.
  void ShowOutcome(GameCore::Block<> repeat);

  void StartLoading() { ClanFragment::StartLoading(background->GetColor()); }
  void Log(const char* action, std::int64_t code, const std::string& message) const;

 private:
  GameCore::FailBlock Failure(const char* action, const char* textKey, GameCore::Block<> repeat);
  void KickUser(const std::string& playerId);

  Engine::Ref<Engine::Image> background;
};

}  // namespace Quenvale::Clans
