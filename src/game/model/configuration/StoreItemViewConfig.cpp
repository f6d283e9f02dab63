/*
 * Describes how store items look and finds a look by the store item's id.
 */
#include "game/model/configuration/StoreItemViewConfig.h"

#include "game/model/configuration/FirstWith.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::SettingsType<StoreItemViewConfig> storeItemViewConfigType;

}  // namespace

void StoreItemViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, id, icon, skeletonDataAsset, titleKey);
}

const StoreItemViewData& StoreItemViewConfig::Get(std::int32_t id) const {
  // The id is matched against the member, not used as an index, so the entries can stand in any
  // order and ids can have gaps.
  return GetFirstWith(storeItems, &StoreItemViewData::id, id);
}

void StoreItemViewConfig::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, storeItems);
}

}  // namespace Quenvale::Emberfield::Model
