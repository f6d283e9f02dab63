/*
 * Three classes in a line of inheritance, with an abstract one on top, describe their members to
 * the reflection system, and the tests find, call, create and save them by those descriptions.
 * What Reflect lists decides what can be reached, so even private methods become callable. The
 * static ReflectedType objects register the classes before the tests run.
 */
#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "data/Settings.h"
#include "tools/reflection/ReflectionUtils.h"

namespace {

using Tools::TypeOf;
using Tools::Value;

class Mark : public Tools::Attribute {
 public:
  explicit Mark(int number = 0) : number(number) {}
  int number;
};

// The values don't rise in the order of the names, so a name has to be looked up by value and not
// by position: Calm is 2 and must be saved as "Calm".
enum class Mood { Calm = 2, Angry = 1 };
ENGINE_NAMES(Mood, Calm, Angry)

class Beast {
 public:
  virtual ~Beast() = default;
  virtual std::string Speak() const = 0;

  static void Reflect(Tools::Members<Beast>& member) {
    // This marks the class itself, the next line one of its methods. The numbers 1 and 2 let the
    // tests tell which mark was found.
    member.Is(Mark(1));
    member("Speak", &Beast::Speak, Mark(2));
    member("legs", &Beast::legs, Tools::Saved());
  }

 protected:
  int legs = 4;
};

class Dragon : public Beast {
 public:
  Dragon() = default;
  // A null parent is allowed and gives one head.
  Dragon(std::string name, const Dragon* parent) : name(std::move(name)), heads(parent ? parent->heads : 1) {}

  std::string Speak() const override { return name + " roars"; }
  void Describe(Engine::Fields& field) { Tools::DescribeSaved(field, this); }

  static void Reflect(Tools::Members<Dragon>& member) {
    member.Base<Beast>();
    member.Constructor<std::string, const Dragon*>();
    member("Speak", &Dragon::Speak);
    member("name", &Dragon::name, Tools::Saved());
    member("mood", &Dragon::mood, Tools::Saved());
    // The cast picks one overload, as the bare name would be ambiguous. Both are listed under the
    // same name with the two-argument one first, so a call has to choose by its number of
    // arguments and can't just take the first match.
    member("Inject", static_cast<int (Dragon::*)(int, int)>(&Dragon::Inject), Tools::Hidden());
    member("Inject", static_cast<int (Dragon::*)(int)>(&Dragon::Inject), Tools::Hidden());
    member("Hatch", &Dragon::Hatch<Dragon>);
  }

 private:
  // Returns the new total, so repeated calls show that they change the same object: 1 + 2 = 3,
  // then 3 + 2 = 5.
  int Inject(int count) { return heads += count; }
  int Inject(int, int) { return -1; }
  template <class T>
  static std::string Hatch(const std::string& name) {
    return T(name, nullptr).Speak();
  }

  std::string name = "Somebody";
  Mood mood = Mood::Calm;
  int heads = 1;
};

class Hydra : public Dragon {
 public:
  static void Reflect(Tools::Members<Hydra>& member) { member.Base<Dragon>(); }
};

const Tools::ReflectedType<Beast> beast;
// Hydra is registered ahead of its base Dragon, yet a search for children expects Dragon first, so
// the result must not simply follow the order of registration.
const Tools::ReflectedType<Hydra> hydra;
const Tools::ReflectedType<Dragon> dragon;

TEST(ReflectionUtilsTest, FindsClassesAndWhatTheySayOfThemselves) {
  using namespace CustomEditor::ReflectionUtils;
  const std::vector<const Tools::Type*> both = {&TypeOf<Dragon>(), &TypeOf<Hydra>()};
  EXPECT_EQ(FindChildTypesOf<Beast>(), both);
  // Part of a name is enough here. Hydra is left out, as it derives from Beast only through
  // Dragon.
  EXPECT_EQ(FindChildTypesOf("east"), std::vector{&TypeOf<Dragon>()});
  // Just Beast marks itself; the 3 includes the two classes that inherit the mark.
  EXPECT_EQ(FindTypeByAttribute<Mark>().size(), 3u);

  const Hydra one;
  const Beast& seen = one;
  // The object's real type, Hydra, is examined and not the Beast of the reference. Without the
  // flag only its own marks count; with true, those of its bases do as well.
  EXPECT_FALSE(HasAttribute<Mark>(seen));
  EXPECT_EQ(GetAttribute<Mark>(seen, true)->number, 1);
  const Tools::Member* speak = GetMethod(TypeOf<Hydra>(), "Speak", {});
  EXPECT_EQ(speak->owner, &TypeOf<Dragon>());
  EXPECT_FALSE(HasAttribute<Mark>(speak));
  EXPECT_EQ(GetAttribute<Mark>(speak, true)->number, 2);
  EXPECT_EQ(Tools::Type::Find("text[]"), &TypeOf<std::vector<std::string>>());
}

TEST(ReflectionUtilsTest, CallsMethodsThatOnlyTheRunningProgramNames) {
  using namespace CustomEditor::ReflectionUtils;
  Hydra one;
  Beast& seen = one;
  EXPECT_EQ(InvokeMethod(seen, "Inject", {2}).Take<int>(), 3);  // the private overload with one argument
  EXPECT_EQ(InvokeMethod(seen, "Inject", {2}).Take<int>(), 5);
  // The mark sits on Beast's Speak, but the call is virtual and ends in Dragon's override, with
  // the default name.
  EXPECT_EQ(InvokeMethod<Mark>(seen, {}).Take<std::string>(), "Somebody roars");
  EXPECT_EQ(InvokeStaticMethod(TypeOf<Hydra>(), "Hatch", {"Wyrm"}).Take<std::string>(), "Wyrm roars");
  EXPECT_EQ(InvokeStaticGenericMethod(TypeOf<Dragon>(), "Hatch", {"Wyrm"}).Take<std::string>(), "Wyrm roars");
  // Hatch is listed by Dragon. The plain static call also reaches it from Hydra, while the generic
  // one refuses Hydra.
  EXPECT_THROW(InvokeStaticGenericMethod(TypeOf<Hydra>(), "Hatch", {"Wyrm"}), std::invalid_argument);
  // No overload takes zero arguments, which is a different error from an argument of the wrong
  // type or a null object.
  EXPECT_THROW(InvokeMethod(seen, "Inject", {}), std::invalid_argument);
  EXPECT_THROW(InvokeMethod(seen, "Inject", {"two"}), Tools::InvalidCastError);
  EXPECT_THROW(InvokeMethod(nullptr, "Inject", {2}), Tools::InvalidCastError);
}

TEST(ReflectionUtilsTest, MakesObjectsByType) {
  using namespace ToolsCollection::ReflectionUtils;
  const Tools::Type& type = TypeOf<Dragon>();
  EXPECT_EQ(CreateInstance<Beast>(type, {"Wyrm", nullptr})->Speak(), "Wyrm roars");
  EXPECT_THROW(CreateInstance(type, {nullptr, nullptr}), std::invalid_argument);  // a text can't be null
  EXPECT_THROW(CreateInstance<std::string>(type), Tools::InvalidCastError);
  EXPECT_EQ(*CreateInstance<std::string>(), "");
  // An abstract class gives an empty result here, not an exception.
  EXPECT_FALSE(CustomEditor::ReflectionUtils::CreateByType(TypeOf<Beast>()));
}

TEST(ReflectionUtilsTest, SavesWhatAClassAndItsBasesListAsSaved) {
  Dragon one("Wyrm", nullptr);
  const Engine::Json written = Engine::ToJson(one);
  // A class writes its own saved members before those of its base, and enums by name. The heads
  // aren't listed, so they are lost in saving.
  EXPECT_EQ(written.Text(), R"({"name":"Wyrm","mood":"Calm","legs":4})");
  Dragon other;
  Engine::ReadStrictly(written, other, "dragon");
  EXPECT_EQ(other.Speak(), "Wyrm roars");
}

}  // namespace
