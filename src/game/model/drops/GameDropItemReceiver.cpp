#include "game/model/drops/GameDropItemReceiver.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<GameDropItemReceiver> gameDropItemReceiverType;

}  // namespace

bool GameDropItemReceiver::TypeEquals(const GameCore::DropItems::DropItemData& itemData) const {
  const auto* gameItem = dynamic_cast<const GameDropItemData*>(&itemData);
  return gameItem && gameItem->Type() == type;
}

void GameDropItemReceiver::Describe(Engine::Fields& field) {
  DropItemReceiver::Describe(field);
  ENGINE_FIELDS(field, type);
}

}  // namespace Quenvale::Emberfield::Model
