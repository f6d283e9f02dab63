#include "clans/ui/ClanFragment.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/host/QVGC.h"
#include "libs/platform/NativeUtils.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Screens::ClanFragmentKind;
using GameCore::Features::Screens::Fragments::FragmentOpener;

// A list of the developer's other games, which is part of the template, and a button to all of them.
class GamesFragment final : public ClanFragment {
 public:
  ClanFragmentKind Kind() const override { return ClanFragmentKind::Games; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, devButton); }

 protected:
  void OnCreated() override {
    using GameCore::Features::CoreDefaults::CoreDefaultsFeature;
    const auto& coreDefaults = GameCore::QVGC::Features()->GetFeature<CoreDefaultsFeature>();
    devButton->Object().SetActive(!coreDefaults.DevStoreId().empty());
    devButton->Clicked.Add(*this, [&] { GameCore::NativeUtils::OpenStore(coreDefaults.DevStoreId()); });
  }

 private:
  Engine::Ref<Engine::Button> devButton;
};

const Engine::ComponentType<GamesFragment> gamesFragmentType;
const FragmentOpener gamesOpener(ClanFragmentKind::Games, "clans/invites/GamesPage");

}  // namespace
}  // namespace Quenvale::Clans
