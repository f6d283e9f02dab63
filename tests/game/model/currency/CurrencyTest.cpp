#include <gtest/gtest.h>

#include "application/Application.h"
#include "application/Log.h"
#include "game/model/currency/Currency.h"
#include "game/model/currency/FormatExtensions.h"
#include "ui/localization/LocalizationFeature.h"

namespace {

using namespace Quenvale::Emberfield::Model;

TEST(CurrencyTest, NeverHoldsMoreThanASaveCan) {
  Currency gold(CurrencyType::Gold, CurrencyAmount::Max());
  gold.Add(CurrencyAmount::Max());
  EXPECT_EQ(gold.Amount(), CurrencyAmount::Max());
  gold.Take(std::numeric_limits<double>::infinity());
  EXPECT_EQ(gold.Amount(), 0);

  Currency read;
  SaveHelper::Read(Engine::Json::Parse(R"({"type": 2, "amount": {"value": 15}})"), read, "currency");
  EXPECT_EQ(read.Type(), CurrencyType::Crystals);
  EXPECT_EQ(read.Amount(), 15);
  EXPECT_EQ(read.PreviousAmount(), 0);
  EXPECT_EQ(SaveHelper::Write(read).Text(), R"({"type":2,"amount":{"value":15.0}})");
}

TEST(CurrencyTest, RemembersTheBalanceBeforeTheLastChange) {
  Currency gold(CurrencyType::Gold, 10);
  gold.Add(5);
  EXPECT_EQ(gold.PreviousAmount(), 10);
  gold.Set(15);
  EXPECT_EQ(gold.PreviousAmount(), 10);  // nothing changed
  gold.Set(20);
  EXPECT_EQ(gold.PreviousAmount(), 15);
  EXPECT_TRUE(gold.HasEnough(20));
  EXPECT_FALSE(gold.HasEnough(20.5));
}

TEST(CurrencyTest, IsReadFromTexts) {
  const Engine::Application application;
  EXPECT_EQ(CurrencyAmount("1.5", false), 1.5);
  EXPECT_EQ(CurrencyAmount("", true), 0);
  EXPECT_EQ(CurrencyAmount("much", true), 0);
}

TEST(FormatExtensionsTest, ShortensAmounts) {
  const std::pair<double, const char*> cases[] = {
      {0, "0"},
      {0.5, "0.50"},
      {1, "1"},
      {-2500, "-2500"},
      {999.5, "1000"},
      {1000, "1.00K"},
      {999999, "1000.00K"},
      {1.5e6, "1.50M"},
      {2.5e9, "2.50B"},
      {1e9, "1.00B"},
      {1.5e12, "1.5E12"},
      {1e15, "1E15"},
      {1e100, "1E100"},
      {std::numeric_limits<double>::infinity(), "1.8E308"},
  };
  for (const auto& [value, text] : cases) EXPECT_EQ(FormatExtensions::ToBigNumberFormat(value), text);
}

TEST(FormatExtensionsTest, NamesTheTwoLargestPartsOfATime) {
  const Engine::Application application;
  const Quenvale::GameCore::Features::Localization::LocalizationFeatureConfig config;
  const Quenvale::GameCore::Features::Localization::LocalizationFeature keys(config);
  const std::pair<std::int64_t, const char*> cases[] = {
      {3725, "1 HOURS_SHORT 2 MINUTES_SHORT"},
      {59, "0 MINUTES_SHORT 59 SEC"},
      {86399, "23 HOURS_SHORT 59 MINUTES_SHORT"},
      {108000, "1 DAYS_SHORT 6 HOURS_SHORT"},
  };
  for (const auto& [seconds, text] : cases) EXPECT_EQ(FormatExtensions::ToTimeFormat(seconds, keys), text);
}

}  // namespace
