#include <gtest/gtest.h>

#include <limits>
#include <string>

#include "text/Format.h"
#include "text/Numbers.h"

namespace {

using Engine::Format;
using Engine::FormatNumber;

TEST(Format, FillsPlaceholders) {
  EXPECT_EQ(Format("{0:D2}:{1:D2}:{2:D2}", 25, 1, 1LL), "25:01:01");
  EXPECT_EQ(Format("{0}{{0}} {1:00}{{1}}", 2, 3), "2{0} 03{1}");
  EXPECT_EQ(Format("{0:0.##}{1}", 1.5, "k"), "1.5k");
  EXPECT_EQ(Format("{1} {0} {1} {2}", std::string("a"), true, 0.1f), "True a True 0.1");
  EXPECT_EQ(Format("_{0:s}", "2026-12-25T00:00:00"), "_2026-12-25T00:00:00");
}

TEST(Format, LeavesBrokenPlaceholdersAsTheyStand) {
  for (const char* text :
       {"{1}", "{0", "}", "{", "{}", "{-1}", "{x}", "{0:Q}", "{0:D2x}", "{99999999999999999999}"}) {
    EXPECT_EQ(Format(text, 5), text);
  }
  EXPECT_EQ(Format("{0 of {0}", 5), "{0 of 5");
}

TEST(Format, WritesNumbersAsAsked) {
  const struct {
    double number;
    const char* format;
    const char* text;
  } cases[] = {
      {999.5, "0.", "1000"},
      {2.5, "0.", "3"},
      {-2.5, "0.", "-3"},
      {-0.4, "0.", "0"},
      {0.125, "0.##", "0.13"},
      {12, "0.##", "12"},
      {0.5, "#.##", ".5"},
      {0, "#", ""},
      {1.005, "0.00", "1.01"},
      {1234.5, "0.000", "1234.500"},
      {7, "00", "07"},
      {-7, "00", "-07"},
      {1.5e12, "0.##E00", "1.5E12"},
      {1e15, "0.##E00", "1E15"},
      {9.999e15, "0.##E00", "1E16"},
      {1.5e120, "0.##E00", "1.5E120"},
      {0.00012, "0.##E00", "1.2E-04"},
      {12, "0.0E+0", "1.2E+1"},
      {5, "+#;-#;0", "+5"},
      {-5, "+#;-#;0", "-5"},
      {0.4, "+#;-#;0", "0"},
      {-1234567, "+#;-#;0", "-1234567"},
      {12.3, "0.0 HP", "12.3 HP"},
      {0.5, "F", "0.50"},
      {999.999, "F2", "1000.00"},
      {-1234567.891, "N0", "-1,234,568"},
      {999, "N2", "999.00"},
      {3, "D3", "003"},
      {1e300, "", "1E+300"},
      {5, "no format", "5"},
      {std::numeric_limits<double>::infinity(), "0.##", "Infinity"},
  };
  for (const auto& [number, format, text] : cases) EXPECT_EQ(FormatNumber(number, format), text) << format;

  EXPECT_EQ(FormatNumber(std::numeric_limits<std::int64_t>::min(), "+#;-#;0"), "-9223372036854775808");
  EXPECT_EQ(FormatNumber(10, "X4"), "000A");
  EXPECT_EQ(FormatNumber(0.3f, "0.##########"), "0.3");
}

TEST(Numbers, HaveOnePlainForm) {
  const struct {
    double number;
    const char* text;
  } cases[] = {{0.1 + 0.2, "0.3"},
               {1234567, "1234567"},
               {999999999999999, "999999999999999"},
               {1e15, "1E+15"},
               {1.5e20, "1.5E+20"},
               {0.0001, "0.0001"},
               {0.00001, "1E-05"},
               {-0.0, "0"},
               {-1.0 / 3, "-0.333333333333333"},
               {-std::numeric_limits<double>::infinity(), "-Infinity"}};
  for (const auto& [number, text] : cases) {
    EXPECT_EQ(Engine::NumberText(number), text);
    EXPECT_EQ(Engine::NumberText(Engine::ParseDouble(text).value()), text);
  }
  EXPECT_EQ(Engine::NumberText(1.0f / 3), "0.3333333");
  EXPECT_EQ(Engine::NumberText(16777216.0f), "1.677722E+07");
}

TEST(Numbers, AreReadWholeOrNotAtAll) {
  EXPECT_EQ(Engine::ParseDouble(" +1.5e3\n"), 1500);
  EXPECT_EQ(Engine::ParseInt("+12"), 12);
  EXPECT_EQ(Engine::ParseInt64("-9223372036854775808"), std::numeric_limits<std::int64_t>::min());
  for (const char* text : {"", " ", "+", "+-1", "1,5", "1.5x", "0x10", "NaN", "inf", "1e999"}) {
    EXPECT_FALSE(Engine::ParseDouble(text)) << text;
  }
  for (const char* text : {"", "1.0", "2147483648", "12 3"}) EXPECT_FALSE(Engine::ParseInt(text)) << text;
}

TEST(Numbers, RoundHalvesAsAsked) {
  EXPECT_EQ(Engine::RoundHalfEven(2.5), 2);
  EXPECT_EQ(Engine::RoundHalfEven(-3.5), -4);
  EXPECT_EQ(Engine::RoundHalfEven(0.125, 2), 0.12);
  EXPECT_EQ(Engine::RoundHalfAway(2.5), 3);
  EXPECT_EQ(Engine::RoundHalfAway(-2.5), -3);
  EXPECT_EQ(Engine::RoundHalfAway(0.125, 2), 0.13);
  EXPECT_EQ(Engine::RoundHalfAway(1e300, 2), 1e300);
}

}  // namespace
