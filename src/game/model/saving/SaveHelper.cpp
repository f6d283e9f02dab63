/*
 * Walks a JSON tree in place and passes each double through Utils::Finite, however deeply arrays
 * and objects are nested.
 */
#include "game/model/saving/SaveHelper.h"

#include "game/model/utilities/Finite.h"

namespace Quenvale::Emberfield::Model::SaveHelper {

void MakeFinite(Engine::Json& json) {
  if (json.GetKind() == Engine::Json::Kind::Double) json = Utils::Finite(json.ToDouble());
  if (json.IsArray()) {
    for (std::size_t i = 0; i < json.Count(); ++i) MakeFinite(json.Item(i));
  }
  if (json.IsObject()) {
    // The loop's binding is const, so the member is fetched by name to change it.
    for (const auto& [name, member] : json.Members()) MakeFinite(json.Member(name));
  }
}

}  // namespace Quenvale::Emberfield::Model::SaveHelper
