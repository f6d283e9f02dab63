#include <gtest/gtest.h>

#include <limits>
#include <random>
#include <string>

#include "data/Json.h"

namespace {

using Engine::Json;
using Engine::JsonError;

TEST(Json, WritesWhatItReadAndKeepsOrderAndKinds) {
  const std::string text =
      R"({"z":1,"a":5.0,"m":[true,null,-0.1,1e+300,"\u0001\"\\ ж😀"],"":{},"big":9223372036854775807,"none":[]})";
  const Json document = Json::Parse(text);
  EXPECT_EQ(document.Text(), text);
  EXPECT_EQ(Json::Parse(document.IndentedText()), document);
  EXPECT_EQ(document["a"].GetKind(), Json::Kind::Double);
  EXPECT_TRUE(document["m"][1].IsNull());
  EXPECT_TRUE(document["m"][9].IsMissing());
  EXPECT_TRUE(document["a"]["b"]["c"].IsMissing());

  EXPECT_EQ(Json::Parse(R"({"a":{"b":[1,{}]},"c":[]})").IndentedText(),
            "{\n  \"a\": {\n    \"b\": [\n      1,\n      {}\n    ]\n  },\n  \"c\": []\n}");
  EXPECT_EQ(Json::Parse(R"({"x":1,"y":2,"x":3,"z":4,"x":5})").Text(), R"({"x":5,"y":2,"z":4})");
}

TEST(Json, NeverFailsToWrite) {
  Json document = Json::Array({"a\xC3", "\xED\xA0\x80", std::numeric_limits<double>::infinity(), Json()});
  document.Add({}).Set("left out", {});
  const std::string text = document.Text();
  EXPECT_EQ(text, "[\"a\uFFFD\",\"\uFFFD\uFFFD\uFFFD\",null,null,{}]");
  EXPECT_EQ(Json::Parse(text).Count(), 5u);
}

TEST(Json, ReadsTolerantly) {
  const Json values =
      Json::Parse(R"(["12", " -2.5 ", 3e9, 1e300, "x", true, "TRUE", null, -7.9, "9007199254740993"])");
  EXPECT_EQ(values[0].ToInt(), 12);
  EXPECT_EQ(values[1].ToDouble(), -2.5);
  EXPECT_EQ(values[2].ToInt(), std::numeric_limits<std::int32_t>::max());
  EXPECT_EQ(values[3].ToInt64(), std::numeric_limits<std::int64_t>::max());
  EXPECT_EQ(values[4].ToInt(7), 7);
  EXPECT_EQ(values[5].ToInt(), 0);
  EXPECT_EQ(values[5].ToString(), "true");
  EXPECT_TRUE(values[6].ToBool());
  EXPECT_EQ(values[7].ToString("none"), "none");
  EXPECT_EQ(values[8].ToInt(), -7);
  EXPECT_EQ(values[9].ToInt64(), 9007199254740993);
}

TEST(Json, ChangesInPlace) {
  Json document;
  document.Member("list").Add(1);
  document.Member("list").Add("two");
  document.Set("name", "old");
  document.Set("list2", document["list"]);
  document.Set("name", "new");
  document.Member("list").RemoveItem(0);
  EXPECT_EQ(document.Text(), R"({"list":["two"],"name":"new","list2":[1,"two"]})");
  EXPECT_TRUE(document.Remove("name"));
  EXPECT_FALSE(document.Remove("name"));
  EXPECT_THROW(document.Add(1), std::logic_error);
  EXPECT_THROW(document.Member("list").Item(1), std::out_of_range);
}

TEST(Json, SaysWhereATextStopsBeingJson) {
  try {
    Json::Parse("{\n  \"a\": 1,\n  \"b\" 2\n}");
    FAIL() << "accepted";
  } catch (const JsonError& error) {
    EXPECT_TRUE(std::string(error.what()).starts_with("No JSON at line 3, column 7: ")) << error.what();
    EXPECT_EQ(std::string(error.what()).find("exception"), std::string::npos) << error.what();
  }
  for (const char* text : {"", "{} x", "[1,]", "// note\n1", "1e999", "\"\xFF\"", "{\"a\":1"}) {
    EXPECT_THROW(Json::Parse(text), JsonError) << text;
    EXPECT_TRUE(Json::TryParse(text).IsMissing()) << text;
  }
  EXPECT_THROW(Json::Parse(std::string(1'000'000, '[')), JsonError);
}

// Given a damaged save, TryParse returns nothing or a valid document.
TEST(Json, SurvivesDamagedDocuments) {
  const std::string whole =
      R"({"a":[1,-2.5e3,{"b":"x\u00e9\ud83d\ude00y"},[[]]],"c":{"d":null,"e":true},"a":"Ж"})";
  for (std::size_t length = 0; length < whole.size(); ++length) {
    EXPECT_TRUE(Json::TryParse(whole.substr(0, length)).IsMissing()) << length;
  }

  std::mt19937 random(1);
  const std::string scribbles = "{}[]\",:\\u0e-+.tfn1 \x80\xC3\xF0\n";
  for (int round = 0; round < 1000; ++round) {
    std::string damaged = whole;
    for (int i = 0; i < 3; ++i) damaged[random() % damaged.size()] = scribbles[random() % scribbles.size()];
    const Json document = Json::TryParse(damaged);
    if (!document.IsMissing()) EXPECT_EQ(Json::Parse(document.Text()), document) << damaged;
  }
}

}  // namespace
