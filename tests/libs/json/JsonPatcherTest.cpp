#include <gtest/gtest.h>

#include "libs/json/JsonPatcher.h"

namespace {

using namespace Quenvale::GameCore;

const std::string kTarget = R"({"name":"Odo","level":5,"arr":[1,2],"far":{"x":null}})";

TEST(JsonPatcher, CarriesOutEachOperation) {
  struct Case {
    std::string patch;
    std::string result;
  };
  const Case cases[] = {
      {R"([{"op":"ADD","path":"/b","value":{"c":1}},{"op":"add","path":"b/d","value":2}])",
       R"({"name":"Odo","level":5,"arr":[1,2],"far":{"x":null},"b":{"c":1,"d":2}})"},
      {R"([{"op":"add","path":"/arr/1","value":9},{"op":"add","path":"/arr/-","value":8}])",
       R"({"name":"Odo","level":5,"arr":[1,9,2,8],"far":{"x":null}})"},
      {R"([{"op":"add","path":"/arr/2","value":null},{"op":"remove","path":"/arr/0"},{"op":"remove","path":"/far"}])",
       R"({"name":"Odo","level":5,"arr":[2,null]})"},
      {R"([{"op":"replace","path":"/arr/1","value":[]},{"op":"replace","path":"/level","value":"x"}])",
       R"({"name":"Odo","level":"x","arr":[1,[]],"far":{"x":null}})"},
      {R"([{"op":"copy","from":"/far","path":"/arr/0"},{"op":"move","from":"/name","path":"/far/name"}])",
       R"({"level":5,"arr":[{"x":null},1,2],"far":{"x":null,"name":"Odo"}})"},
      {R"([{"op":"test","path":"/level","value":"5"},{"op":"test","path":"/name/deeper","value":"Odo"},
           {"op":"test","path":"/far/x","value":null},{"op":"test","path":"","value":{}}])",
       kTarget},
  };
  for (const Case& one : cases) {
    const JsonPatchResult result = JsonPatcher::ApplyTo(kTarget, one.patch);
    EXPECT_TRUE(result.IsSuccess()) << one.patch << "\n" << result.Message;
    EXPECT_EQ(result.StringResult(), one.result);
  }
}

TEST(JsonPatcher, SaysWhatFailed) {
  struct Case {
    const char* operation;
    const char* message;
  };
  const Case cases[] = {
      {R"({"op":"add","path":"/name","value":1})", "AddFail: name already exists"},
      {R"({"op":"add","path":"/arr/3","value":1})", "AddFail: Fail array insert at index 3"},
      {R"({"op":"add","path":"/arr/x","value":1})", "AddFail: Invalid index"},
      {R"({"op":"add","path":"/no/x","value":1})", "AddFail: No object to insert to"},
      {R"({"op":"add","path":"/name/x","value":1})", "AddFail: Can't insert in /name/x"},
      {R"({"op":"remove","path":"/arr/-"})", "RemoveFail: Can't remove from end of array"},
      {R"({"op":"remove","path":"/arr/99999999999"})", "RemoveFail: Fail array remove at index 99999999999"},
      {R"({"op":"replace","path":"/no","value":1})", "ReplaceFail: No node no in target"},
      {R"({"op":"copy","from":"/no","path":"/x"})", "CopyFail: Element to copy not found"},
      {R"({"op":"move","from":"/arr/2","path":"/x"})", "MoveFail: Node to move not found"},
      {R"({"op":"move","from":"/level","path":"/name"})", "MoveFail: name already exists"},
      {R"({"op":"test","path":"/level","value":6})", "TestFail: Value comparison failed"},
  };
  for (const Case& one : cases) {
    const std::string patch = std::string(R"([{"op":"remove","path":"/far"},)") + one.operation + "]";
    const JsonPatchResult result = JsonPatcher::ApplyTo(kTarget, patch);
    EXPECT_EQ(result.Error, JsonPatchError::OperationFail);
    EXPECT_EQ(result.Message, std::string("Patch operation fail - ") + one.message);
    EXPECT_FALSE(result.Result.Has("far")) << "what came before stays";
  }
  EXPECT_EQ(
      JsonPatcher::ApplyTo(Engine::Json(nullptr), Engine::Json::Parse(R"([{"op":"remove","path":"/a"}])"))
          .Message,
      "Patch operation fail - RemoveFail: Target is null");
}

TEST(JsonPatcher, AnInvalidPatchChangesNothing) {
  for (const std::string patch : {"{}", R"([{"op":"remove","path":"/far"},{"op":"grow","path":"/arr"}])",
                                  R"([{"op":"remove","path":"/far"},{"op":"add","path":"/x"}])",
                                  R"([{"op":"remove","path":"/far"},{"op":"copy","path":"/x"}])", "[5]"}) {
    const JsonPatchResult result = JsonPatcher::ApplyTo(kTarget, patch);
    EXPECT_EQ(result.Error, JsonPatchError::InvalidPatch) << patch;
    EXPECT_EQ(result.StringResult(), kTarget);
  }
}

}  // namespace
