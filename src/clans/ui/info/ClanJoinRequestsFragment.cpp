// A page with nothing but the requests to join. Emberfield shows them in ClanInfoFragment instead.

#include "clans/ui/ClanFragment.h"
#include "clans/ui/ClanPages.h"
#include "clans/ui/info/JoinRequestsList.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

class ClanJoinRequestsFragment final : public ClanFragment {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::ClanJoinRequests; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, background, requestsList); }

 protected:
  void OnCreated() override {
    requestsList->OnRefused.Add(*this, [this] { Load(); });
    Load();
  }

 private:
  void Load();

  Engine::Ref<Engine::Image> background;
  Engine::Ref<JoinRequestsList> requestsList;
};

const Engine::ComponentType<ClanJoinRequestsFragment> clanJoinRequestsFragmentType;
const GameCore::Features::Screens::Fragments::FragmentOpener clanJoinRequestsOpener(
    ClanFragmentKind::ClanJoinRequests, "clans/JoinRequestsPage");

void ClanJoinRequestsFragment::Load() {
  StartLoading(background->GetColor());
  const auto fail = [this](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("Clans", Engine::Format("OnClanUsersLoadingFailed: {0}; {1}", code, message));
    FinishLoading([this] { ShowError([this] { Load(); }); });
  };
  requestsList->Load(System(), Engine::Bound(*this, [this] { FinishLoading(); }), Engine::Bound(*this, fail));
}

}  // namespace
}  // namespace Quenvale::Clans
