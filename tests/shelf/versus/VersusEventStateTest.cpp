#include <gtest/gtest.h>

#include "shelf/versus/VersusEventState.h"

namespace Quenvale::Clans {
namespace {

// An older version has saved a refill that is still to be paid.
TEST(VersusEventStateTest, ReadsARefillThatIsOwed) {
  VersusEventState state;
  Engine::ReadTolerantly(
      Engine::Json::Parse(R"({ "unpaid_refill": { "end_data": 7, "buys_left": 2, "price": 10 } })"), state);
  EXPECT_TRUE(state.Refill.Owed.IsOpen());
  EXPECT_EQ(state.Refill.EndDate, 7);
  EXPECT_EQ(state.Refill.BuysLeft, 2);
}

}  // namespace
}  // namespace Quenvale::Clans
