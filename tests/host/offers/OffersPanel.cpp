// The panel of the offers: a card for each that runs, and the journal.

#include <set>
#include <utility>

#include "core/clock/ChronometerFeature.h"
#include "frame/Clock.h"
#include "host/HostGame.h"
#include "host/offers/HostOffers.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "text/Numbers.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/screens/panels/CorePanel.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features;
using Chronometer::ChronometerFeature;
using Engine::Ref;

constexpr double kSecondPress = 0.5;  // seconds in which it is ignored

class OfferCard final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, name, description, amount, icon, timeLeft, buy, price, crystal);
  }

  void Show(const std::shared_ptr<const Offers::OfferActivation>& shown) {
    activation = shown;
    const auto& storage = Engine::The<HostOffers>().Storage();
    const auto& texts = Localization::TheTexts();
    const Offers::Offer& offer = *storage.FindOfferById(activation->Id);
    name->SetText(texts.Get(offer.Name));
    description->SetText(texts.Get(offer.Description));

    const Offers::OfferItem& item = *storage.FindOfferItemByActivation(*activation);
    const auto& reward = dynamic_cast<const OfferReward&>(*item.Reward);
    amount->SetText(Engine::NumberText(reward.amount));
    icon->SetSprite(Wallet::PictureOf(reward.currency));
    crystal->SetActive(item.HasHardPrice());
    price->SetText(item.HasHardPrice() ? Engine::NumberText(*item.HardPrice)
                                       : storage.FindShopItemByActivation(*activation)->LocalizedPrice());
    ShowTime();
  }

 protected:
  void OnCreated() override {
    buy->Clicked.Add(*this, [this] { Buy(); });
    GetFeature<ChronometerFeature>().Ticked.Add(
        *this, [this](ChronometerFeature&, const Chronometer::TickEventArgs&) { ShowTime(); });
  }

 private:
  // When an offer is sold, the next one takes its place, and a second press must not buy that too.
  void Buy() const {
    const double age = Engine::The<Engine::Clock>().RealTime() - madeAt;
    if (age > kSecondPress) Engine::The<HostOffers>().Buy(activation->Id);
  }
  void ShowTime() {
    const std::int64_t left = activation->EndTime() - GetFeature<ChronometerFeature>().TotalTime();
    timeLeft->SetText(DateUtils::BuildHHMMSS(static_cast<float>(left)));
  }

  const double madeAt = Engine::The<Engine::Clock>().RealTime();
  std::shared_ptr<const Offers::OfferActivation> activation;
  Ref<Engine::Text> name;
  Ref<Engine::Text> description;
  Ref<Engine::Text> amount;
  Ref<Engine::Image> icon;
  Ref<Engine::Text> timeLeft;
  Ref<Engine::Button> buy;
  Ref<Engine::Text> price;
  Ref<Engine::SceneObject> crystal;  // only beside a price in crystals
};
const Engine::ComponentType<OfferCard> cardType;

class OffersPanel final : public Screens::Panels::CorePanel {
 public:
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, cards, card, noOffers, journal); }

  bool CloseRequest() override {
    if (!CorePanel::CloseRequest()) return false;
    for (const std::string& id : std::set(seen)) offers.Close(id);  // which can change `seen`
    return true;
  }

 protected:
  void OnCreated() override {
    offers.Changed.Add(*this, &OffersPanel::ShowOffers);
    offers.JournalChanged.Add(*this, &OffersPanel::ShowJournal);
    ShowOffers();
    ShowJournal();
  }

 private:
  void ShowOffers() {
    for (std::size_t i = 0; i < cards->ChildCount(); ++i) Engine::Destroy(cards->Child(i));
    const auto running = offers.Storage().Activations();
    noOffers->SetActive(running.empty());
    const auto seenBefore = std::exchange(seen, {});
    for (const auto& activation : running) {
      card.Create(*cards).Get<OfferCard>().Show(activation);
      seen.insert(activation->Id);
      if (!seenBefore.contains(activation->Id)) offers.See(activation->Id);
    }
  }

  void ShowJournal() {
    std::string lines;
    for (const std::string& line : offers.Journal()) lines += (lines.empty() ? "" : "\n") + line;
    journal->SetText(lines);
  }

  HostOffers& offers = Engine::The<HostOffers>();
  std::set<std::string> seen;  // running offers
  Ref<Engine::SceneObject> cards;
  Engine::Template card;
  Ref<Engine::SceneObject> noOffers;
  Ref<Engine::Text> journal;
};
const Engine::ComponentType<OffersPanel> panelType;

}  // namespace
}  // namespace Host
