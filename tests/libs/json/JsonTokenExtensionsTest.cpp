#include <gtest/gtest.h>

#include <optional>

#include "libs/json/JsonTokenExtensions.h"

namespace {

using namespace Quenvale::GameCore::JsonTokenExtensions;
using Engine::Json;

enum class Period { Never, Daily, Weekly };
ENGINE_NAMES(Period, Never, Daily, Weekly)

TEST(JsonTokenExtensionsTest, ReadsWhatIsThereAndTheDefaultOtherwise) {
  const Json offer = Json::Parse(R"({"price": 7, "text": "8", "none": null, "list": [], "period": "daily"})");
  EXPECT_EQ(ValueOrDefault<std::int64_t>(offer["price"], 5), 7);
  EXPECT_EQ(ValueOrDefault<std::int64_t>(offer["text"], 5), 8);
  EXPECT_EQ(ValueOrDefault<std::int64_t>(offer["missing"], 5), 5);
  EXPECT_EQ(ValueOrDefault<std::int64_t>(offer["list"], 5), 5);
  EXPECT_EQ(ValueOrDefault(offer["none"], true), true);
  EXPECT_EQ(ValueOrDefault<std::optional<std::int64_t>>(offer["none"], 5), std::nullopt);

  EXPECT_EQ(EnumValueOrDefault<Period>(offer["period"]), Period::Daily);
  EXPECT_EQ(EnumValueOrDefault(offer["price"], Period::Weekly), Period::Weekly);
  EXPECT_EQ(EnumValueOrDefault(offer["missing"], Period::Weekly), Period::Weekly);
}

}  // namespace
