#include "tools/services/Installer.h"

namespace ToolsCollection {

std::int32_t Installer::Order() const {
  const auto* own = Engine::TypeRegister<Engine::SettingsObject>::Find(typeid(*this));
  return own && own->order != 0 ? own->order : order;
}

void Installer::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, enabled, order, config);
}

}  // namespace ToolsCollection
