#include "tools/reflection/Member.h"

#include <stdexcept>

#include "tools/reflection/Type.h"

namespace Tools {

bool Parameter::Fits(const Value& argument) const {
  return argument ? type->IsAssignableFrom(*argument.FindType()) : canBeEmpty;
}

bool Member::Matches(int flags) const {
  return (flags & (isStatic ? kStatic : kInstance)) && (flags & (isPublic ? kPublic : kNonPublic));
}

void* Member::PlaceIn(const Value& object) const {
  if (isStatic) return nullptr;
  if (void* place = object.FindAs(*owner)) return place;
  throw InvalidCastError(name + " belongs to a " + owner->Name() + ", not to " +
                         (object ? "a " + object.FindType()->Name() : "nothing"));
}

Value Member::Read(const Value& object) const {
  if (!read) throw std::logic_error(owner->Name() + "." + name + " is a method");
  return read(PlaceIn(object));
}

void Member::Write(const Value& object, const Value& value) const {
  if (!write) throw std::logic_error(owner->Name() + "." + name + " can't be written");
  write(PlaceIn(object), value);
}

Value Member::Invoke(const Value& object, std::span<const Value> arguments) const {
  if (!invoke) throw std::logic_error(owner->Name() + "." + name + " is no method");
  if (arguments.size() != parameters.size()) {
    throw std::invalid_argument(owner->Name() + "." + name + " takes " + std::to_string(parameters.size()) +
                                " arguments, not " + std::to_string(arguments.size()));
  }
  return invoke(PlaceIn(object), arguments);
}

bool Member::Replaces(const Member& other) const {
  if (name != other.name || kind != other.kind || parameters.size() != other.parameters.size()) return false;
  for (std::size_t i = 0; i < parameters.size(); ++i) {
    if (parameters[i].type != other.parameters[i].type) return false;
  }
  return true;
}

const Member* Member::FindReplaced() const {
  for (const Type* base = owner->Base(); base; base = base->Base()) {
    for (const Member& member : base->OwnMembers()) {
      if (Replaces(member)) return &member;
    }
  }
  return nullptr;
}

}  // namespace Tools
