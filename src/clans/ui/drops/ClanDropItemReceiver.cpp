#include "clans/ui/drops/ClanDropItemReceiver.h"

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanDropItemReceiver> clanDropItemReceiverType;

}  // namespace

bool ClanDropItemReceiver::TypeEquals(const GameCore::DropItems::DropItemData& itemData) const {
  const auto* clanItem = dynamic_cast<const ClanDropItemData*>(&itemData);
  return clanItem && clanItem->DropType() == dropType;
}

void ClanDropItemReceiver::Describe(Engine::Fields& field) {
  DropItemReceiver::Describe(field);
  ENGINE_FIELDS(field, dropType, dropTag);
}

}  // namespace Quenvale::Clans
