/*
 * Gives the drop icon a component type and names the two references that are stored for it.
 */
#include "game/model/drops/DropItem.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<DropItem> dropItemType;

}  // namespace

void DropItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, icon, group);
}

}  // namespace Quenvale::Emberfield::Model
