/*
 * Compares a balance document with the built-in one and reports what it lacks. AddMissing walks
 * both trees together, guided by the built-in one, so additional members in the document raise no
 * problem.
 */
#include "game/model/configuration/BalanceDocument.h"

#include <algorithm>

namespace Quenvale::Emberfield::Model::BalanceDocument {
namespace {

using Engine::Field;
using Engine::Json;

// The members that all items of a list have; some can have more.
Json CommonMembers(const Json& list) {
  Json common = Json::Object();
  // A member that all items share must be in the first one, so only its members are tried.
  for (const auto& [name, member] : list[0].Members()) {
    const auto hasIt = [&](const Json& item) { return !item[name].IsNothing(); };
    if (std::ranges::all_of(list.Items(), hasIt)) common.Set(name, member);
  }
  return common;
}

void AddMissing(const Json& builtIn, const Field& place) {
  const Json& given = place.Given();
  if (builtIn.Count() > 0 && given.Count() == 0) return place.AddProblem("is empty");

  if (builtIn.IsArray()) {
    const Json common = CommonMembers(builtIn);
    // Lists may differ in length, since each given item is held against the common members:
    // built-in [{a, b}, {a}] demands only "a" of each.
    for (std::size_t i = 0; i < given.Count(); ++i)
      AddMissing(common, Field(place, std::to_string(i), given[i]));
  }
  for (const auto& [name, member] : builtIn.Members()) {
    if (given[name].IsNothing()) {
      place.AddProblem("has no \"" + name + "\"");
    } else {
      AddMissing(member, Field(place, name, given[name]));
    }
  }
}

}  // namespace

void ExpectAllOf(const Json& builtIn, const Json& document, const std::string& name) {
  Engine::FieldContext context(Engine::FieldContext::Manner::Lasting, name);
  AddMissing(builtIn, Field(context, document));
  context.ThrowProblems();
}

}  // namespace Quenvale::Emberfield::Model::BalanceDocument
