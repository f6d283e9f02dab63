#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/screen/BaseRoulettePanel.h"
#include "shelf/roulette/screen/RouletteProgressController.h"
#include "shelf/roulette/screen/RouletteTimerController.h"
#include "shelf/roulette/screen/RouletteTopRewardsController.h"
#include "shelf/roulette/spin/RouletteController.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The roulette itself. While the strip turns, the player can't close it.
class RoulettePanel final : public BaseRoulettePanel {
 public:
  bool CloseRequest() override {
    return !rouletteController->IsSpinning() && BaseRoulettePanel::CloseRequest();
  }
  void OpenProgressPanel() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override { UpdateBlock(); }
  const CatalogSingleSprite& Picture() const override { return TheRoulette().ViewConfig().MainBackground; }
  void OnCloseButtonClicked() override { Leave(); }

 private:
  void UpdateBlock();
  bool Leave();
  void OnShowStore();

  Engine::Ref<Engine::SceneObject> block;  // catches all presses beside the strip and its buttons
  Engine::Ref<RouletteTimerController> timer;
  Engine::Ref<RouletteProgressController> progress;
  Engine::Ref<Engine::Button> shopButton;
  Engine::Ref<RouletteTopRewardsController> topRewards;
  Engine::Ref<RouletteController> rouletteController;
};
const Engine::ComponentType<RoulettePanel> roulettePanelType;

void RoulettePanel::OnCreated() {
  BaseRoulettePanel::OnCreated();
  shopButton->Clicked.Add(*this, [this] { OnShowStore(); });
  timer->SeasonFinished.Add(*this, [this] {
    rouletteController->HideButtons();
    UpdateBlock();
  });
  rouletteController->SpinStarted.Add(*this, [this] {
    UpdateBlock();
    progress->UpdateProgress();
  });
  rouletteController->SpinEnded.Add(*this, [this] {
    UpdateBlock();
    topRewards->UpdateView();
  });
}

// Blocks the rest of the panel while the strip turns. A new player who can spin has to do that first.
void RoulettePanel::UpdateBlock() {
  const bool isTutorial = rouletteController->HasButtons() && !TheRoulette().Adapter().ShownTutorial();
  block->SetActive(rouletteController->IsSpinning() || isTutorial);
}

bool RoulettePanel::Leave() {
  if (!CloseRequest()) return false;
  TheRoulette().Adapter().CheckSeasons();
  TheRoulette().Adapter().ShowStore({});
  return true;
}

void RoulettePanel::OpenProgressPanel() {
  if (!Leave()) return;
  QVGC::Features()->GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenRouletteProgressPanel();
}

// Closes this panel, which is in the store's way, and opens it again when the player leaves the store.
void RoulettePanel::OnShowStore() {
  if (!CloseRequest()) return;
  TheRoulette().Adapter().ShowStore([] {
    QVGC::Features()->GetFeature<Screens::ScreensFeature>().CoreScreensSystem().OpenRoulettePanel();
  });
}

void RoulettePanel::Describe(Engine::Fields& field) {
  BaseRoulettePanel::Describe(field);
  ENGINE_FIELDS(field, block, timer, progress, shopButton, topRewards, rouletteController);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
