#pragma once

#include <cstdint>
#include <string>

namespace Quenvale::GameCore {

// A time span as a text to translate and a number to put into its plural form: "three days", "just now".
class TimedMessage {
 public:
  static constexpr const char* YearsKey = "PLURAL_YEARS";
  static constexpr const char* MonthKey = "PLURAL_MONTH";
  static constexpr const char* DaysKey = "PLURAL_DAYS";
  static constexpr const char* HoursKey = "PLURAL_HOURS";
  static constexpr const char* MinutesKey = "PLURAL_MINUTES";
  static constexpr const char* SecondsKey = "PLURAL_SECONDS";
  static constexpr const char* JustNowKey = "JUST_NOW";

  const std::string& Key() const { return key; }
  std::int64_t ValueCount() const { return valueCount; }

  static TimedMessage BuildYearsMessage(std::int64_t daysCount) { return {YearsKey, daysCount / 365}; }
  static TimedMessage BuildMonthsMessage(std::int64_t daysCount) { return {MonthKey, daysCount / 30}; }
  static TimedMessage BuildDaysMessage(std::int64_t count) { return {DaysKey, count}; }
  static TimedMessage BuildHoursMessage(std::int64_t count) { return {HoursKey, count}; }
  static TimedMessage BuildMinutesMessage(std::int64_t count) { return {MinutesKey, count}; }
  static TimedMessage BuildSecondsMessage(std::int64_t count) { return {SecondsKey, count}; }
  static TimedMessage BuildJustNowMessage() { return {JustNowKey, 0}; }

  // "For three days".
  static TimedMessage BuildDaysMessageWithPrefix(std::int64_t count) { return {"FOR_PLURAL_DAYS", count}; }
  static TimedMessage BuildHoursMessageWithPrefix(std::int64_t count) { return {"FOR_PLURAL_HOURS", count}; }
  static TimedMessage BuildMinutesMessageWithPrefix(std::int64_t count) {
    return {"FOR_PLURAL_MINUTES", count};
  }
  static TimedMessage BuildSecondsMessageWithPrefix(std::int64_t count) {
    return {"FOR_PLURAL_SECONDS", count};
  }

  std::string ToDebugString() const { return key + " " + std::to_string(valueCount); }

 private:
  TimedMessage(std::string key, std::int64_t valueCount) : key(std::move(key)), valueCount(valueCount) {}

  std::string key;
  std::int64_t valueCount;
};

}  // namespace Quenvale::GameCore
