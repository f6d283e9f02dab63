/*
 * Turns a lookup by one member's value into a required one: a hit comes back as a reference, a
 * miss throws.
 */
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <type_traits>

#include "data/TypeRegister.h"
#include "libs/collections/FindFirstWith.h"

namespace Quenvale::Emberfield::Model {

using GameCore::FindFirstWith;

// std::type_identity_t keeps value out of deduction, so Member comes from the member pointer alone
// and the argument converts to it.
template <class Records, class Record, class Member>
auto& GetFirstWith(Records& records, Member Record::*member, std::type_identity_t<Member> value) {
  if (auto* found = FindFirstWith(records, member, value)) return *found;
  // The cast lets enum members be printed too, since std::to_string takes no scoped enum.
  throw std::runtime_error("There is no matching element: " + Engine::ReadableName(typeid(Record)) + " " +
                           std::to_string(static_cast<std::int64_t>(value)));
}

}  // namespace Quenvale::Emberfield::Model
