#include "tools/demo/Start.h"

#include <algorithm>
#include <stdexcept>
#include <vector>

#include "application/Application.h"
#include "tools/demo/ViewModels.h"

namespace PostOffice {

using namespace ToolsCollection;

Engine::Task<> RunInstallers(const InstallerConfig& config) {
  std::vector<Installer*> installers;
  for (CatalogInstallerAsset asset : config.GetInstallerAssets()) {
    Installer* installer = co_await asset.LoadAsync();
    if (installer && installer->Enabled()) installers.push_back(installer);
  }
  std::ranges::stable_sort(installers, {}, &Installer::Order);

  for (Installer* installer : installers) co_await installer->Install();
  for (Installer* installer : installers) {
    if (!co_await installer->Init()) throw std::runtime_error(installer->Name() + " could not start");
  }
  for (Installer* installer : installers) co_await installer->PostInit();
}

Engine::Task<> Start() {
  ServiceLocator::CreateDefaultRoot();
  co_await Engine::The<Engine::Scenes>().Load("start");
  co_await RunInstallers(dynamic_cast<const InstallerConfig&>(Engine::GetSettings("installers")));

  Router::IRouterService& router = Router::CoreRouter();
  router.ViewModels().RegisterFactories({});
  router.BackPress().SetActive(true);
  co_await router.LoadScene<OfficeRVM>("office", Engine::Scenes::Mode::Alone, "start");
}

}  // namespace PostOffice
