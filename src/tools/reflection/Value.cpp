#include "tools/reflection/Value.h"

#include "tools/reflection/Type.h"

namespace Tools {

const Type& Value::GetType() const {
  if (!type) throw InvalidCastError("nothing has no type");
  return *type;
}

void* Value::FindAs(const Type& wanted) const {
  return type ? type->Cast(place, wanted) : nullptr;
}

const Type* Value::FindActual(std::type_index index) {
  return Type::Find(index);
}

void Value::ThrowWrongType(const Type& wanted) const {
  throw InvalidCastError((type ? "a " + type->Name() : "nothing") + " is no " + wanted.Name());
}

}  // namespace Tools
