#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "roulette/RouletteFeature.h"
#include "roulette/screen/BaseRoulettePanel.h"
#include "roulette/screen/RouletteProgressController.h"
#include "roulette/screen/RouletteTimerController.h"
#include "roulette/screen/RouletteTopRewardsController.h"
#include "roulette/spin/RouletteController.h"
#include "scene/ComponentType.h"
#include "ui/screens/ScreensFeature.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The roulette itself. While the strip turns, nothing closes it.
class RoulettePanel final : public BaseRoulettePanel {
 public:
  bool CloseRequest() override {
    return !rouletteController->IsSpinning() && BaseRoulettePanel::CloseRequest();
  }
  void OpenProgressPanel() override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  const CatalogSingleSprite& Picture() const override { return TheRoulette().ViewConfig().MainBackground; }
  void OnCloseButtonClicked() override { Leave(); }

 private:
  bool Leave();
  void OnShowStore();

  Engine::Ref<Engine::SceneObject> block;  // over everything but the strip and its buttons
  Engine::Ref<RouletteTimerController> timer;
  Engine::Ref<RouletteProgressController> progress;
  Engine::Ref<Engine::Button> shopButton;
  Engine::Ref<RouletteTopRewardsController> topRewards;
  Engine::Ref<RouletteController> rouletteController;
};
const Engine::ComponentType<RoulettePanel> type;

// A new player can do nothing but spin.
void RoulettePanel::OnCreated() {
  BaseRoulettePanel::OnCreated();
  block->SetActive(!TheRoulette().Adapter().ShownTutorial());
  shopButton->Clicked.Add(*this, [this] { OnShowStore(); });
  timer->SeasonFinished.Add(*this, [this] { rouletteController->HideButtons(); });
  rouletteController->SpinStarted.Add(*this, [this] {
    block->SetActive(true);
    progress->UpdateProgress();
  });
  rouletteController->SpinEnded.Add(*this, [this] {
    topRewards->UpdateView();
    block->SetActive(false);
  });
}

// The way to the roulette leads through the store: there the player comes back to.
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

void RoulettePanel::OnShowStore() {
  SetContentShown(false);
  TheRoulette().Adapter().ShowStore(Engine::Bound(*this, [this] { SetContentShown(true); }));
}

void RoulettePanel::Describe(Engine::Fields& field) {
  BaseRoulettePanel::Describe(field);
  ENGINE_FIELDS(field, block, timer, progress, shopButton, topRewards, rouletteController);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
