#include "clans/service/core/ClansFeature.h"
#include "clans/ui/drops/ClanDropItemViewBuilder.h"
#include "core/drops/DropItemSystemInstaller.h"
#include "core/host/QVGC.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

// Sets up the drops for the pages of the clans, once the clans are initialized.
class ClanDropItemSystemInstaller final : public GameCore::DropItems::DropItemSystemInstaller {
 public:
  void PostInstall() override;

  void Describe(Engine::Fields& field) override {
    DropItemSystemInstaller::Describe(field);
    ENGINE_FIELDS(field, viewBuilder);
  }

 private:
  void Finish() {
    viewBuilder->Object().SetActive(true);
    DropItemSystemInstaller::PostInstall();
  }

  Engine::Ref<ClanDropItemViewBuilder> viewBuilder;  // inactive until Finish is called
};

const Engine::ComponentType<ClanDropItemSystemInstaller> clanDropItemSystemInstallerType;

void ClanDropItemSystemInstaller::PostInstall() {
  auto* clans = ClanFeatureExtensions::Clans(*GameCore::QVGC::Features());
  if (!clans) return;
  if (clans->InitState() == GameCore::InitializeState::Initialized) return Finish();
  clans->FeatureInitialized.Add(*this, [this] { Finish(); });
}

}  // namespace
}  // namespace Quenvale::Clans
