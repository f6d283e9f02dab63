#include <gtest/gtest.h>

#include "data/Fields.h"

namespace {

struct Bird {
  std::string name;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, name); }
};

struct Nest {
  std::vector<std::shared_ptr<Bird>> birds;
  std::vector<std::optional<int>> eggs;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, birds, eggs); }
};

TEST(FieldsTest, LeavesNullsOutOfListsOfObjects) {
  Nest nest;
  Engine::ReadTolerantly(
      Engine::Json::Parse(R"({ "birds": [null, { "name": "wren" }, null], "eggs": [1, null] })"), nest);
  EXPECT_EQ(Engine::ToJson(nest).Text(), R"({"birds":[{"name":"wren"}],"eggs":[1,null]})");
}

}  // namespace
