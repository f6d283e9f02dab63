#include <gtest/gtest.h>

#include "persistence/save/OwedPayment.h"
#include "support/FakeGameAdapter.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

class Purse final : public FakeGameAdapter {
 public:
  double spent = 0;

  void PrepareForSpendHardCurrency(double, Block<> onSuccess, FailBlock) override { onSuccess(); }
  void SpendHardCurrency(double amount, PlaceOfSpendResources) override { spent += amount; }
};

struct Record {
  OwedPayment owed{PlaceOfSpendResources::Default};

  void Describe(Engine::Fields& field) { owed.Describe(field, "owed"); }
};

// If the game was killed before an update, the player still pays what he owed.
TEST(OwedPaymentTest, IsReadAsEachVersionHasWrittenIt) {
  const struct {
    const char* saved;
    bool isOpen;
    std::string id;
    double price;
  } cases[] = {
      {R"({ "owed": 100 })", true, "", 100},  // an older format, for a clan
      {R"({ "owed": { "id": "r", "price": 50, "isDone": false } })", true, "r", 50},
      {R"({ "owed": { "id": "r", "price": 50, "isDone": true } })", false, "r", 50},
      {R"({ "owed": { "id": "r", "price": -50, "isDone": true } })", false, "r", 0},
      {R"({ "owed": null })", false, "", 0},
      {"{}", false, "", 0},
  };
  for (const auto& one : cases) {
    Record first, second;
    Engine::ReadTolerantly(Engine::Json::Parse(one.saved), first);
    Engine::ReadTolerantly(Engine::ToJson(first), second);
    for (OwedPayment* owed : {&first.owed, &second.owed}) {
      EXPECT_EQ(owed->IsOpen(), one.isOpen) << one.saved;
      if (owed->IsOwed()) EXPECT_EQ(owed->Id(), one.id) << one.saved;
      Purse purse;
      for (int i = 0; i < 2; ++i) owed->Settle(true, purse);
      EXPECT_EQ(purse.spent, one.price) << one.saved;
    }
  }
}

}  // namespace
}  // namespace Quenvale::GameCore::Features::Save
