// The strip of cards on the host's landing.

#include "clans/ui/cards/CardsListController.h"
#include "clans/ui/landing/LandingClanPanel.h"
#include "host/HostGame.h"
#include "scene/ComponentType.h"
#include "ui/screens/ScreensFeature.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;

class LandingCards final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cards); }

 protected:
  void OnCreated() override {
    using Quenvale::GameCore::Features::Screens::ScreensFeature;
    auto& landing = Object().GetAbove<LandingClanPanel>();
    cards->Inject({*landing.Stack(), GetFeature<ScreensFeature>().CoreScreensSystem().Catalog()});
    landing.Stack()->FragmentsCountChanged.Add(*this, [this](std::int32_t count) {
      if (count == 0) cards->UpdateCards();
    });
  }

 private:
  Engine::Ref<CardsListController> cards;
};

const Engine::ComponentType<LandingCards> landingCardsType;

}  // namespace
}  // namespace Host
