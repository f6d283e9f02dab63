#include "game/model/drops/DropItem.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<DropItem> type;

}  // namespace

void DropItem::Describe(Engine::Fields& field) {
  field("icon", icon);
  field("group", group);
}

}  // namespace Quenvale::Emberfield::Model
