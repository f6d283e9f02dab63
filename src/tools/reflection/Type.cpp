#include "tools/reflection/Type.h"

#include <algorithm>
#include <stdexcept>
#include <unordered_map>

#include "data/TypeRegister.h"
#include "tools/reflection/Members.h"
#include "tools/utils/SimpleName.h"

namespace Tools {
namespace {

// Filled before main begins, see kKnown in Members.h.
std::unordered_map<std::type_index, const Type*>& KnownTypes() {
  static std::unordered_map<std::type_index, const Type*> types;
  return types;
}

struct Entry {
  const Type* type;
  std::source_location place;
};
std::vector<Entry>& Entries() {
  static std::vector<Entry> entries;
  return entries;
}

}  // namespace

Type::Type(TypeFacts facts, Lister list) : facts(std::move(facts)), list(list) {
  KnownTypes().emplace(this->facts.index, this);
}

const Type* Type::Find(std::type_index index) {
  const auto found = KnownTypes().find(index);
  return found == KnownTypes().end() ? nullptr : found->second;
}

const Type* Type::Find(std::string_view name) {
  const auto found = std::find_if(KnownTypes().begin(), KnownTypes().end(),
                                  [&](const auto& known) { return known.second->Name() == name; });
  return found == KnownTypes().end() ? nullptr : found->second;
}

void Type::Enter(std::source_location place) const {
  for (const Entry& other : Entries()) {
    if (other.type->Name() == Name()) Engine::StopForDoubleEntry(Name(), other.place, place);
  }
  Entries().push_back({this, place});
}

const std::vector<const Type*>& Type::Entered() {
  static const std::vector<const Type*> sorted = [] {
    std::vector<const Type*> types;
    for (const Entry& entry : Entries()) types.push_back(entry.type);
    std::sort(types.begin(), types.end(), [](const Type* a, const Type* b) { return a->Name() < b->Name(); });
    return types;
  }();
  return sorted;
}

std::string_view Type::ShortName() const {
  return ToolsCollection::SimpleName(std::string_view(Name()));
}

const ClassContents& Type::Contents() const {
  if (!contents) {
    contents = std::make_unique<ClassContents>();
    if (list) list(*contents);
  }
  return *contents;
}

const Type* Type::Base() const {
  const auto& bases = Contents().bases;
  return bases.empty() ? nullptr : bases.front().type;
}

bool Type::IsAssignableFrom(const Type& other) const {
  if (&other == this) return true;
  const auto& bases = other.Contents().bases;
  return std::any_of(bases.begin(), bases.end(),
                     [this](const auto& base) { return IsAssignableFrom(*base.type); });
}

void* Type::Cast(void* object, const Type& other) const {
  if (&other == this) return object;
  for (const auto& base : Contents().bases) {
    if (void* found = base.type->Cast(base.toBase(object), other)) return found;
  }
  return nullptr;
}

std::vector<const Member*> Type::Members(int flags) const {
  std::vector<const Member*> found;
  std::vector<const Member*> seen;
  for (const Type* type = this; type; type = type->Base()) {
    for (const Member& member : type->OwnMembers()) {
      const bool isReplaced =
          std::any_of(seen.begin(), seen.end(), [&](const Member* other) { return other->Replaces(member); });
      seen.push_back(&member);
      const bool isOutOfReach = member.isStatic && type != this && !(flags & kStaticOfBases);
      if (!isReplaced && !isOutOfReach && member.Matches(flags)) found.push_back(&member);
    }
  }
  return found;
}

Value Type::Create(std::span<const Value> arguments) const {
  if (arguments.empty()) return facts.make ? facts.make() : Value();
  for (const auto& [parameters, make] : Contents().constructors) {
    if (std::equal(parameters.begin(), parameters.end(), arguments.begin(), arguments.end(),
                   [](const Parameter& parameter, const Value& given) { return parameter.Fits(given); })) {
      return make(arguments);
    }
  }
  return {};
}

Value Type::Parse(std::string_view text) const {
  if (!IsEnum()) throw InvalidCastError(Name() + " is no enumeration");
  return facts.parse(text);
}

Value Type::Item(const Value& list, std::size_t index) const {
  void* place = PlaceOf(list);
  return facts.item(place, index);
}
void Type::SetItem(const Value& list, std::size_t index, const Value& value) const {
  void* place = PlaceOf(list);
  facts.setItem(place, index, value);
}
void* Type::PlaceOf(const Value& list) const {
  void* place = IsList() ? list.FindAs(*this) : nullptr;
  if (!place) throw InvalidCastError(Name() + " is no list");
  return place;
}

void DescribeSaved(Engine::Fields& field, const Value& object) {
  if (!object) return;
  for (const Member* member : object.FindType()->Members(kInstance | kPublic | kNonPublic)) {
    if (member->describe) member->describe(object.FindAs(*member->owner), field);
  }
}

}  // namespace Tools
