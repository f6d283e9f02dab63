#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/screen/BaseRoulettePanel.h"
#include "shelf/roulette/screen/RouletteProgressController.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The panel with the large chests. It hides them while a dialog opens chests.
class RouletteProgressPanel final : public BaseRoulettePanel {
 public:
  void Describe(Engine::Fields& field) override {
    BaseRoulettePanel::Describe(field);
    ENGINE_FIELDS(field, content, progress);
  }

 protected:
  void OnCreated() override {
    BaseRoulettePanel::OnCreated();
    progress->OpensChests.Add(*this, [this](bool opens) { content->SetActive(!opens); });
  }
  const CatalogSingleSprite& Picture() const override {
    return TheRoulette().ViewConfig().ProgressBackground;
  }
  void OnCloseButtonClicked() override {
    if (!CloseRequest()) return;
    QVGC::Features()->GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenRoulettePanel();
  }

 private:
  Engine::Ref<Engine::SceneObject> content;
  Engine::Ref<RouletteProgressController> progress;
};
const Engine::ComponentType<RouletteProgressPanel> rouletteProgressPanelType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
