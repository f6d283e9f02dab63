#include "tools/services/Installer.h"

#include "tools/reflection/ReflectionUtils.h"

namespace ToolsCollection {

std::int32_t Installer::Order() const {
  const auto* ofClass = ToolsCollection::ReflectionUtils::GetAttribute<InstallerOrderAttribute>(*this);
  return ofClass ? ofClass->Order() : order;
}

void Installer::Describe(Engine::Fields& field) {
  ScriptableEntity::Describe(field);
  ENGINE_FIELDS(field, enabled, order, config);
}

}  // namespace ToolsCollection
