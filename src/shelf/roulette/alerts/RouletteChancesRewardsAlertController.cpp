/*
 * Lists the chance of each rarity in an alert. When the alert is created, every entry of the
 * configured probabilities gets a row made from a template, and the row looks up the icon of its
 * rarity and prints the chance as a percentage. The rows are built only that once, so a
 * configuration applied later doesn't change an alert that already exists.
 */
#include "libs/collections/FindFirstWith.h"
#include "shelf/roulette/RouletteFeature.h"
#include "shelf/roulette/alerts/RouletteAlerts.h"
#include "text/Format.h"
#include "ui/alerts/AlertView.h"
#include "ui/alerts/ClosableAlertController.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

struct IconView {
  std::int32_t Rarity = 0;
  Engine::SpriteHandle Icon;

  void Describe(Engine::Fields& field) {
    field("rarity", Rarity);
    field("icon", Icon);
  }
};

class RarityItem final : public Engine::Component {
 public:
  void Inject(const ProbabilityElementConfig& chance) {
    // A rarity without an entry in icons keeps the picture from the template, but still shows its
    // chance.
    const auto* look = FindFirstWith(icons, &IconView::Rarity, chance.Rarity);
    if (look) icon->SetSprite(look->Icon);
    // The chance is a fraction: 0.125 shows as 12.5%, and 0.33333 as 33.33%, since two decimals at
    // most are kept.
    probabilityText->SetText(Engine::Format("{0:0.##}%", chance.Probability * 100));
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon, probabilityText, icons); }

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> probabilityText;
  std::vector<IconView> icons;
};
const Engine::ComponentType<RarityItem> itemType;

class RouletteChancesRewardsAlertController final
    : public Alerts::ClosableAlertController<RouletteChancesRewardsAlert> {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, backgroundButton, itemTemplate, itemsContainer);
  }

 protected:
  void OnCreated() override {
    ClosableAlertController::OnCreated();
    backgroundButton->Clicked.Add(*this, [this] { ProcessClose(); });
    for (const auto& chance : TheRoulette().Config().ProbabilityConfigs) {
      itemTemplate.Create(*itemsContainer).Get<RarityItem>().Inject(chance);
    }
  }
  void UpdateView() override { SetCloseAnswer(); }

 private:
  Engine::Ref<Engine::Button> backgroundButton;
  Engine::Template itemTemplate;
  Engine::Ref<Engine::SceneObject> itemsContainer;
};

const Alerts::AlertView<RouletteChancesRewardsAlertController> rouletteChancesRewardsAlertView(
    "rouletteChancesRewardsAlertController", "");

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
