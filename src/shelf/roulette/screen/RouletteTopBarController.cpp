#include "libs/text/AmountUtils.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The player's crystals and tickets.
class RouletteTopBarController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, hardCurrencyIcon, ticketIcon, hardCurrencyText, ticketText);
  }

 protected:
  void OnCreated() override {
    hardCurrencyIcon->SetPicture(TheRoulette().ViewConfig().HardCurrency);
    ticketIcon->SetPicture(TheRoulette().ViewConfig().Currency);
  }

 private:
  void OnFrame() override {
    auto& game = TheRoulette().Adapter();
    hardCurrencyText->SetText(AmountUtils::ToPrettyString(game.GetHardCurrency()));
    ticketText->SetText(AmountUtils::ToPrettyString(game.GetTickets()));
  }

  Engine::Ref<Views::CatalogSpriteView> hardCurrencyIcon;
  Engine::Ref<Views::CatalogSpriteView> ticketIcon;
  Engine::Ref<Engine::Text> hardCurrencyText;
  Engine::Ref<Engine::Text> ticketText;
};
const Engine::ComponentType<RouletteTopBarController> rouletteTopBarControllerType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
