#include <gtest/gtest.h>

#include "application/Application.h"
#include "libs/text/AmountUtils.h"

namespace {

namespace AmountUtils = Quenvale::GameCore::AmountUtils;

TEST(AmountUtilsTest, ShortensLargeAmounts) {
  const Engine::Application application;
  const std::pair<double, const char*> cases[] = {
      {999, "999"},    {999.6, "1000"}, {-5000, "-5000"},  {1000, "1k"},         {1234, "1.23k"},
      {1.5e6, "1.5M"}, {0, "0"},        {999999, "1000k"}, {1e78, "1000000YYY"}, {2.5e12, "2.5T"},
  };
  for (const auto& [amount, expected] : cases) EXPECT_EQ(AmountUtils::ToPrettyString(amount), expected);
  EXPECT_EQ(AmountUtils::ToPrettyString(1009.9, true, "{0:0.####} {1}"), "1.009 k");
}

TEST(AmountUtilsTest, TakesTheSuffixesOfTheLanguage) {
  const Engine::Application application;
  AmountUtils::SetupMultipliersFromString("|K|M");
  AmountUtils::SetupMultipliersFromString("");
  EXPECT_EQ(AmountUtils::ToPrettyString(5e9), "5000M");
  EXPECT_EQ(AmountUtils::ToPrettyString(5e9, false, AmountUtils::DefaultFormat, true), "5G");
}

}  // namespace
