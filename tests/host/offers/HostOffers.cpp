#include "host/offers/HostOffers.h"

#include "backend/VORNFilesFeature.h"
#include "core/clock/ChronometerFeature.h"
#include "core/defaults/CoreDefaultsFeature.h"
#include "core/results/Logger.h"
#include "data/Assets.h"
#include "host/HostButton.h"
#include "host/HostGame.h"
#include "libs/text/DateText.h"
#include "libs/text/DateUtils.h"
#include "persistence/save/SaveFeature.h"
#include "shelf/offers/OffersFeatureConfig.h"
#include "shelf/offers/catalogue/OfferBuilder.h"
#include "text/Unicode.h"
#include "ui/localization/LocalizationFeature.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameCore::Features;

constexpr const char* kSaveKey = "offers";
constexpr std::size_t kJournalLines = 6;

class Builder final : public Offers::OfferBuilder<Builder, Offers::Offer> {
  std::unique_ptr<Offers::Offer> CreateOfferInstance() override { return std::make_unique<Offers::Offer>(); }
};

class Rewards final : public Offers::IOfferRewardFactory {
 public:
  std::shared_ptr<const Offers::IOfferReward> Create(const Engine::Json& data) override {
    auto reward = std::make_shared<OfferReward>();
    Engine::ReadStrictly(data, *reward, "reward");
    return reward;
  }
};

Save::ISaveProvider& Saves() {
  return *GetFeature<Save::SaveFeature>().SaveManager();
}

// Nobody plans seasons for the host, so one begins half a minute after the very first start, and lasts three
// days.
std::string ReadDocument() {
  Offers::OffersFeatureConfig config;
  Engine::ReadStrictly(Engine::ReadJsonAsset("features/offers.json"), config, "offers");
  const std::string text = GetFeature<VORNFiles::VORNFilesFeature>().TextByName(config.paramsFileName);
  const std::int64_t begin = Saves().FirstLaunchTime() + 30;
  const std::string withBegin = Engine::ReplaceAll(text, "SEASON_BEGINS", DateText::Write(begin));
  return Engine::ReplaceAll(withBegin, "SEASON_ENDS", DateText::Write(begin + 3 * DateUtils::SecondsInDay));
}

const HostSetup setup([] { Engine::The<HostOffers>().Prepare(); });
const HostButton open("Offers", "Open offers", [] { OpenPanel("offers/Panel"); });

}  // namespace

void HostOffers::Prepare() {
  storage.emplace(*QVGC::Features(), Offers::OfferServiceCollection{*this, *this});
  if (const auto saved = Saves().GetSaveDataByKey(kSaveKey)) storage->PopulateWithJson(saved->data);
  Saves().AddSaveable(*this);

  const auto note = [this](const char* textKey) {
    return [this, textKey](Offers::OfferLifetimeManager&, const Offers::OfferEventArgs& what) {
      Note(textKey, what.Activation->Id);
      Changed.Raise();
    };
  };
  storage->OfferActivated().Add(*this, note("OFFERS_STARTED"));
  storage->OfferPurchased().Add(*this, note("OFFERS_BOUGHT"));
  storage->OfferExpired().Add(*this, note("OFFERS_RAN_OUT"));
  storage->OfferStopped().Add(*this, note("OFFERS_STOPPED"));
  GetFeature<CoreDefaults::CoreDefaultsFeature>().OnGameConnectedToCore.Add(*this, &HostOffers::Start);
}

void HostOffers::Start() {
  const auto& core = GetFeature<CoreDefaults::CoreDefaultsFeature>();
  storage->Initialize(core.GameAdapter(), core.AnalyticsAdapter(), ReadDocument());
}

std::unique_ptr<Offers::Offer> HostOffers::Create(const Engine::Json& offerData) {
  const Offers::OfferTriggerFactory triggers;
  Rewards rewards;
  return Builder().WithTriggerFactory(triggers).WithRewardFactory(rewards).FromData(offerData).Build();
}

void HostOffers::See(const std::string& offerId) {
  const auto activation = storage->FindActivationById(offerId);
  if (!activation) return;
  activation->IncrementViewCount();
  storage->ProcessLifetimeEvent(Offers::ViewOfferLifetimeEvent(offerId));
  Note("OFFERS_SEEN", offerId);
}

void HostOffers::Close(const std::string& offerId) {
  storage->ProcessLifetimeEvent(Offers::CloseOfferLifetimeEvent(offerId));
}

// What costs money is free here: the host has no store.
void HostOffers::Buy(const std::string& offerId) {
  const auto activation = storage->FindActivationById(offerId);
  if (!activation) return;
  const Offers::OfferItem& item = *storage->FindOfferItemByActivation(*activation);
  auto& wallet = Engine::The<Wallet>();
  if (item.HasHardPrice() && !wallet.Take("crystals", *item.HardPrice)) {
    return Notifications::NotificationsFeatureExtensions::ShowWarning("OFFERS_TOO_EXPENSIVE");
  }
  const auto& reward = dynamic_cast<const OfferReward&>(*item.Reward);
  wallet.Add(reward.currency, reward.amount);
  storage->ProcessLifetimeEvent(Offers::PurchaseLifetimeEvent(offerId));
}

void HostOffers::Note(const std::string& textKey, const std::string& offerId) {
  const auto& texts = Localization::TheTexts();
  const Offers::Offer* offer = storage->FindOfferById(offerId);
  const auto time = static_cast<float>(GetFeature<Chronometer::ChronometerFeature>().TotalTime());
  const std::string line =
      DateUtils::BuildHHMMSS(time) + "  " + texts.Get(textKey, {}, offer ? texts.Get(offer->Name) : offerId);
  Logger::Log("Offers", line);
  journal.insert(journal.begin(), line);
  if (journal.size() > kJournalLines) journal.pop_back();
  JournalChanged.Raise();
}

Save::SaveData HostOffers::ToSaveData() {
  return {kSaveKey, storage->ToJson()};
}

}  // namespace Host
