/*
 * Two small reflected types, one nested in the other, form the object graph on which textual
 * member paths are resolved. One test reads, writes and checks attributes through such paths; the
 * other searches a type for marked members, sends one found record through JSON and invokes it.
 * The steps within a test build on each other, since later lines read what earlier ones wrote.
 */
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "tools/reflection/MemberPaths.h"

namespace {

using namespace CustomEditor::ReflectionUtils;
using CustomEditor::MemberData;

class Port : public Tools::Attribute {};

struct Boss {
  int level = 1;
  std::optional<float> speed;
  std::vector<Boss> guards;

  std::string Name(std::string prefix, int number) const { return prefix + std::to_string(number + level); }

  static void Reflect(Tools::Members<Boss>& member) {
    member("level", &Boss::level, Port());
    member("speed", &Boss::speed);
    member("guards", &Boss::guards);
    member("Name", &Boss::Name, Port(), Tools::ParameterNames{{"prefix", "number"}});
  }
  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, level); }
};

class Wave {
 public:
  Boss target_boss;                 // its name contains "get_", but it is a field
  // An int doesn't convert to Boss, so the braces pick the size constructor: thirteen default
  // elements, with 12 as the last valid index.
  std::vector<Boss> heroArray{13};  // its name contains "Array", as paths do
  Wave* next = nullptr;
  int Count() const { return static_cast<int>(heroArray.size()); }

  static void Reflect(Tools::Members<Wave>& member) {
    member("target_boss", &Wave::target_boss, Tools::Saved());
    member("heroArray", &Wave::heroArray);
    member("next", &Wave::next, Port());
    member.Property("Count", &Wave::Count);
  }
};

TEST(MemberPathsTest, ReadsAndWritesThroughStructuresAndLists) {
  Wave wave;
  const Value object = &wave;
  // The 7 travels through the next lines: heroArray[12] is copied into guards[1], where it is read
  // back. The write therefore has to reach the element itself, and guards needs its two elements
  // before index 1 is set.
  SetValue(object, "heroArray.Array.data[12].level", 7);
  SetValue(object, "target_boss.guards", std::vector<Boss>(2));
  SetValue(object, "target_boss.guards.Array.data[1]", wave.heroArray[12]);
  EXPECT_EQ(GetValue<int>(object, "target_boss.guards.Array.data[1].level", 0), 7);
  EXPECT_EQ(GetValue(object, "Count").Take<int>(), 13);
  EXPECT_TRUE(HasAttribute<Port>(object, "target_boss.level"));
  EXPECT_FALSE(HasAttribute<Port>(object, "heroArray"));

  // An empty optional is set to the default that GetValue gets.
  EXPECT_FALSE(GetValue(object, "target_boss.speed"));
  EXPECT_EQ(GetValue<float>(object, "target_boss.speed", 2.5f), 2.5f);
  EXPECT_EQ(wave.target_boss.speed, 2.5f);

  // Here next is null, and a path through it gives an empty result instead of an error.
  EXPECT_FALSE(GetMember(object, "next.next.target_boss"));
  EXPECT_FALSE(GetMember(object, "nothing"));
  EXPECT_THROW(GetValue(object, "nothing.level"), Tools::InvalidCastError);
  EXPECT_THROW(GetValue(object, "heroArray.Array.data[x]"), std::invalid_argument);
  EXPECT_THROW(GetValue(object, "heroArray.Array.data[13]"), std::out_of_range);
  EXPECT_THROW(SetValue(object, "target_boss.level", "high"), Tools::InvalidCastError);
  EXPECT_THROW(GetListValue({object, 0}), Tools::InvalidCastError);
}

TEST(MemberPathsTest, FindsMarkedMembersAndCallsThemAsADocumentSays) {
  std::string found;
  // Wave leads back to itself through next, so the search needs a bound: with 2 as the last
  // argument, next/next is found but next/next/next isn't.
  for (const auto& [port, record] : GetMembersByAttribute<Port>(Tools::TypeOf<Wave>(), "", 0, 2)) {
    found += record.Path() + ":" + record.ReturnType()->ShortName().data() + " ";
  }
  EXPECT_EQ(found, "target_boss/level:int target_boss/Name:text next:Wave next/next:Wave ");

  MemberData record = GetMembersByAttribute<Port>(Tools::TypeOf<Wave>())[1].second;
  record.Parameters()[0].value = "Boss ";
  // Parameter values are kept as text and converted for the call: "41" becomes the int 41, Name
  // adds the level 1, and "Boss 42" comes out.
  record.Parameters()[1].value = "41";
  EXPECT_EQ(record.Parameters()[1].Name(), "number");

  MemberData loaded;
  Engine::ReadStrictly(Engine::ToJson(record), loaded, "record");
  EXPECT_EQ(loaded.ReturnType(), &Tools::TypeOf<std::string>());
  Wave wave;
  EXPECT_EQ(InvokeMember<Port>(&wave, loaded).Take<std::string>(), "Boss 42");
  // Name carries Port but not Saved, so this call does nothing and returns an empty value.
  EXPECT_FALSE(InvokeMember<Tools::Saved>(&wave, loaded));
  loaded.Parameters().pop_back();
  EXPECT_THROW(InvokeMember<Port>(&wave, loaded), std::out_of_range);
  // Clone leaves the values out, but not in ToolsCollection.
  EXPECT_EQ(record.Clone().Parameters()[1].value, "");
  EXPECT_EQ(ToolsCollection::MemberParameter{"41"}.Clone().value, "41");
}

}  // namespace
