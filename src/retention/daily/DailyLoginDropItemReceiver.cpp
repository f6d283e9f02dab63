#include "retention/daily/DailyLoginDropItemReceiver.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::DailyLogin {
namespace {

const Engine::ComponentType<DailyLoginDropItemReceiver> dailyLoginDropItemReceiverType;

}  // namespace

bool DailyLoginDropItemReceiver::TypeEquals(const DropItems::DropItemData& itemData) const {
  const auto* dailyItem = dynamic_cast<const DailyLoginDropItemData*>(&itemData);
  return dailyItem && dailyItem->DropType() == dropType;
}

void DailyLoginDropItemReceiver::Describe(Engine::Fields& field) {
  DropItemReceiver::Describe(field);
  ENGINE_FIELDS(field, dropType);
}

}  // namespace Quenvale::GameCore::Features::DailyLogin
