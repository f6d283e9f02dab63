#include "core/results/Logger.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::DebugMode {
namespace {

// The part of the debug page for ads. No outside service mediates between ads here, so there is only a line in
// the log where its debugger would open.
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
