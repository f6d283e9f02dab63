#include <gtest/gtest.h>

#include "application/Application.h"
#include "libs/text/DateText.h"
#include "shelf/offers/catalogue/OfferBuilder.h"

namespace Quenvale::GameCore::Features::Offers {
namespace {

using Engine::Json;

// A trigger of the game's own.
class LuckyTrigger final : public OfferTrigger {
 public:
  LuckyTrigger() : OfferTrigger(OfferTriggerType::Custom) {}
  bool TriggersOnEvent(const OfferTriggerEvent&) const override { return false; }
  Json ToJson() const override { return Json::Object({{"type", 11}}); }
};
class LuckyFactory final : public IOfferTriggerFactory {
 public:
  std::int32_t Priority() const override { return 200; }
  std::unique_ptr<OfferTrigger> Create(const Json& data) const override {
    return data["type"].ToInt() == 11 ? std::make_unique<LuckyTrigger>() : nullptr;
  }
};

struct WordReward final : IOfferReward {
  explicit WordReward(std::string word) : word(std::move(word)) {}
  std::string word;
};
class WordRewards final : public IOfferRewardFactory {
 public:
  std::shared_ptr<const IOfferReward> Create(const Json& data) override {
    return data.IsString() ? std::make_shared<WordReward>(data.ToString()) : nullptr;
  }
};

class Builder final : public OfferBuilder<Builder, Offer> {
  std::unique_ptr<Offer> CreateOfferInstance() override { return std::make_unique<Offer>(); }
};

class OfferCatalogueTest : public testing::Test {
 protected:
  Engine::Application application{{.headless = true}};
};

TEST_F(OfferCatalogueTest, TriggersFireWhenTheirTimeHasCome) {
  const TickTriggerEvent tick(1000, 100);
  const OfflineTimeTriggerEvent back(3600, 2000, 100);
  const struct {
    const char* trigger;
    bool onTick;
    bool onReturn;
  } cases[] = {
      {R"({"type": 1, "start_date_time": "1970-01-01 00:16:40Z", "end_date_time": "1970-01-01T03:33:20+03:00"})",
       true, true},
      {R"({"type": 1, "start_date_time": "1970-01-01 00:16:41Z", "end_date_time": "1970-01-01 00:33:19Z"})",
       false, false},
      {R"({"type": 2, "offline_time": 3600})", false, true},
      {R"({"type": 2, "offline_time": 3601})", false, false},
      {R"({"type": 3, "total_time": 100})", true, true},
      {R"({"type": 3, "total_time": 101})", false, false},
      {R"({"type": 10, "inner": [{"type": 3, "total_time": 100}, {"type": 2, "offline_time": 60}]})", false,
       true},
      {R"({"type": 10, "inner": [{"type": 99}, {"type": 3, "total_time": 100}]})", true, true},
      {R"({"type": 10, "inner": [{"type": 11}, {"type": 3, "total_time": 100}]})", false, false},
      {R"({"type": 10, "inner": []})", false, false},
  };
  std::vector<std::unique_ptr<IOfferTriggerFactory>> own;
  own.push_back(std::make_unique<LuckyFactory>());
  const OfferTriggerFactory factory(std::move(own));
  for (const auto& [text, onTick, onReturn] : cases) {
    SCOPED_TRACE(text);
    const auto trigger = factory.Create(Json::Parse(text));
    const auto again = factory.Create(trigger->ToJson());
    for (const auto* one : {trigger.get(), again.get()}) {
      EXPECT_EQ(one->TriggersOnEvent(tick), onTick);
      EXPECT_EQ(one->TriggersOnEvent(back), onReturn);
    }
  }
}

TEST_F(OfferCatalogueTest, RefusesTriggersThatCanNotBeRead) {
  const OfferTriggerFactory factory;
  for (const char* text : {R"({"type": 99})", "{}", R"({"type": 1, "start_date_time": "2026-01-01"})"}) {
    EXPECT_EQ(factory.Create(Json::Parse(text)), nullptr) << text;
  }
  for (const char* text : {"5", R"({"type": "soon"})",
                           R"({"type": 1, "start_date_time": "2026-02-30", "end_date_time": "2026-03-01"})",
                           R"({"type": 1, "start_date_time": "in May", "end_date_time": "2026-03-01"})"}) {
    EXPECT_THROW(factory.Create(Json::Parse(text)), std::runtime_error) << text;
  }
}

TEST_F(OfferCatalogueTest, ReadsOffersAsPeopleWriteThem) {
  const OfferTriggerFactory triggers;
  WordRewards rewards;
  Builder builder;
  builder.WithTriggerFactory(triggers).WithRewardFactory(rewards);
  const auto offer = builder
                         .FromData(Json::Parse(R"({
    "id": "a", "type": "discountsub", "platforms": ["ios", "Toaster"], "regions": ["RU", "", "RU", "US"],
    "triggers": [{"type": 3, "total_time": 5}, {"type": 99}],
    "fallback_offers": [{"offer_id": "any"}, {"offer_id": "b", "reasons": ["Any", "WrongRegion"]}],
    "items": [{"user_type": 6, "reward": "much"}, {"reward": "some", "hard_price": 5}, {"user_type": 1},
              {"user_type": 6, "reward": "more"}]})"))
                         .Build();
  EXPECT_EQ(offer->OfferType, OfferType::DiscountSub);
  EXPECT_EQ(offer->PlatformTypes, OfferPlatformTypes::IOS);
  EXPECT_EQ(offer->Regions(), (std::vector<OfferRegion>{{"RU"}, {"US"}}));
  EXPECT_EQ(offer->Triggers().size(), 1U);
  EXPECT_TRUE(offer->DurationOn);
  EXPECT_EQ(offer->GetFallbackForReason("WrongRegion")->OfferId, "b");
  EXPECT_EQ(offer->GetFallbackForReason("NoLocalization")->OfferId, "any");

  const auto rewardOf = [&](OfferUserType type) {
    return dynamic_cast<const WordReward&>(*offer->GetItemByUserType(type)->Reward).word;
  };
  EXPECT_EQ(rewardOf(OfferUserType::Whale), "much");
  EXPECT_EQ(rewardOf(OfferUserType::Newbie), "some") << "an item without a reward is none";

  EXPECT_EQ(builder.Build(), nullptr) << "there was one offer";
  EXPECT_THROW(builder.FromData("an offer"), std::runtime_error);
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Offers
