#include "scene/ComponentType.h"
#include "shelf/roulette/RouletteFeature.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The price on a button that pays for a spin. Its colour says whether the player has that much.
class RouletteButton final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, byTickets, amountBackgroundImage, amountIcon, amount, activeColor, inactiveColor);
  }

 protected:
  void OnCreated() override {
    const auto& look = TheRoulette().ViewConfig();
    amountIcon->SetPicture(byTickets ? look.Currency : look.HardCurrency);
  }

 private:
  void OnFrame() override {
    const auto* season = TheRoulette().CurrentElementConfig();
    if (!season) return;
    auto& game = TheRoulette().Adapter();
    const std::int32_t price = byTickets ? season->TicketRollPrice : season->HardRollPrice;
    const double balance = byTickets ? game.GetTickets() : game.GetHardCurrency();
    amount->SetText(std::to_string(price));
    amountBackgroundImage->SetColor(balance >= price ? activeColor : inactiveColor);
  }

  bool byTickets = false;  // otherwise by crystals
  Engine::Ref<Engine::Image> amountBackgroundImage;
  Engine::Ref<Views::CatalogSpriteView> amountIcon;
  Engine::Ref<Engine::Text> amount;
  Engine::Color activeColor;
  Engine::Color inactiveColor;
};
const Engine::ComponentType<RouletteButton> rouletteButtonType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
