#include <gtest/gtest.h>

#include <limits>

#include "libs/text/DateUtils.h"

namespace {

namespace DateUtils = Quenvale::GameCore::DateUtils;
using Quenvale::GameCore::DateTime;
using Quenvale::GameCore::TimedMessage;
using namespace std::chrono_literals;

TEST(DateUtilsTest, CountsDaysInUtc) {
  EXPECT_EQ(DateUtils::UnixTimestamp(DateTime(900ms)), 0);
  EXPECT_EQ(DateUtils::UnixTimestamp(DateTime(-900ms)), 0);
  EXPECT_EQ(DateUtils::FromUnixTimestamp(86400), std::chrono::sys_days(std::chrono::January / 2 / 1970));
  EXPECT_GT(DateUtils::FromUnixTimestamp(std::numeric_limits<std::int64_t>::max()), DateTime());
  EXPECT_EQ(DateUtils::GetDayStartTimestamp(90000), 86400);
  EXPECT_EQ(DateUtils::GetDayStartTimestamp(-1), -86400);
  EXPECT_EQ(DateUtils::AddDays(90000, 2), 259200);
  EXPECT_EQ(DateUtils::AddDays(90000, -1), 0);
  EXPECT_EQ(DateUtils::GetDaysCount(0, 172799), 1);
  EXPECT_EQ(DateUtils::GetDaysCount(172799, 0), -1);
  EXPECT_EQ(DateUtils::SecondsToFullHours(7199.9f), 1);
  EXPECT_EQ(DateUtils::SecondsToFullDays(86400), 1);
}

TEST(DateUtilsTest, WritesClockTexts) {
  EXPECT_EQ(DateUtils::SecondsToHHMMSS(90061), "25:01:01");
  EXPECT_EQ(DateUtils::SecondsToHHMMSS(59.9996), "00:01:00");
  EXPECT_EQ(DateUtils::SecondsToHHMMSS(3661s), "01:01:01");
  EXPECT_EQ(DateUtils::SecondsToMMSS(3700), "01:40");
  EXPECT_EQ(DateUtils::BuildHHMMSS(-1), "00:00:00");
  EXPECT_EQ(DateUtils::BuildMMSS(-1), "00:00");
  EXPECT_EQ(DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(90061), "1{0} 01:01:01");
  EXPECT_EQ(DateUtils::BuildDDHHMMSSWithDaysPlaceholderFlexible(3661), "01:01:01");
  EXPECT_EQ(DateUtils::BuildDDHHWithPlaceholderFlexible(183600), "2{0} 03{1}");
  EXPECT_EQ(DateUtils::BuildDDHHWithPlaceholderFlexible(3661), "01:01:01");
}

TEST(DateUtilsTest, ChoosesTheUnitOfATimeSpan) {
  const std::pair<TimedMessage, const char*> cases[] = {
      {DateUtils::ToTimedMessage(366 * 24h), "PLURAL_YEARS 1"},
      {DateUtils::ToTimedMessage(365 * 24h), "PLURAL_MONTH 12"},
      {DateUtils::ToTimedMessage(31 * 24h), "PLURAL_MONTH 1"},
      {DateUtils::ToTimedMessage(30 * 24h), "PLURAL_DAYS 30"},
      {DateUtils::SecondsToTimedMessage(86399), "PLURAL_HOURS 23"},
      {DateUtils::SecondsToTimedMessage(3599), "PLURAL_MINUTES 59"},
      {DateUtils::SecondsToTimedMessage(59), "JUST_NOW 0"},
      {DateUtils::SecondsToTimedMessage(-100000), "JUST_NOW 0"},
      {DateUtils::SecondsToTimedMessage(59.0f, true), "PLURAL_SECONDS 59"},
      {DateUtils::SecondsToTimedMessageWithPrefix(59), "FOR_PLURAL_SECONDS 59"},
      {DateUtils::SecondsToTimedMessageWithPrefix(60), "FOR_PLURAL_MINUTES 1"},
      {DateUtils::SecondsToTimedMessageWithPrefix(400 * 24h), "FOR_PLURAL_DAYS 400"},
      {DateUtils::SecondsToHourTimedMessage(90061), "PLURAL_HOURS 25"},
      {DateUtils::SecondsToSecondsTimedMessage(90.5f), "PLURAL_SECONDS 90"},
  };
  for (const auto& [message, expected] : cases) EXPECT_EQ(message.ToDebugString(), expected);
}

}  // namespace
