#include <gtest/gtest.h>

#include "core/adapters/Icon.h"

namespace {

using namespace Quenvale::GameCore;

std::string TextOf(const std::shared_ptr<Icon>& icon) {
  return icon->ToJson().Text();
}

TEST(IconTest, IsReadFromRecordsAndTheirTexts) {
  EXPECT_EQ(TextOf(Icon::Build(R"({"id":5})")), R"({"t":0,"id":5})");
  EXPECT_EQ(TextOf(Icon::Build(Engine::Json::Object({{"t", 1}, {"id", 5}}))), R"({"t":0,"id":0})");
  EXPECT_EQ(TextOf(Icon::Build("")), R"({"t":0,"id":0})");
}

TEST(IconTest, WhoHasNotChosenSharesNothingWithOthers) {
  const auto first = Icon::UpdateIcon(Icon::Build(R"({"id":5})"), "");
  const auto second = Icon::UpdateIcon(nullptr, "");
  EXPECT_EQ(TextOf(first), R"({"t":0,"id":-1})");
  EXPECT_TRUE(Icon::Equals(first.get(), second.get()));

  EXPECT_EQ(Icon::UpdateIcon(first, R"({"t":0,"id":7})"), first);
  EXPECT_EQ(TextOf(second), R"({"t":0,"id":-1})");
}

}  // namespace
