#include "core/results/Logger.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::DebugMode {
namespace {

// The debug page's panel for ads. There is no ad mediation service yet, so its button only writes to the log.
class AdsDebugModeController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, openMediationDebugger); }

 protected:
  void OnCreated() override {
    openMediationDebugger->Clicked.Add(*this, [] { Logger::Log("Ads", "The mediation debugger opens"); });
  }

 private:
  Engine::Ref<Engine::Button> openMediationDebugger;
};

const Engine::ComponentType<AdsDebugModeController> adsDebugModeControllerType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::DebugMode
