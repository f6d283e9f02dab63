#pragma once

#include <cstdint>
#include <memory>
#include <utility>

#include "core/results/Callbacks.h"
#include "shelf/versus/VersusEventGame.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::Clans {

using GameCore::Features::Alerts::Alert;

// Shows what is in the chest for a place. With `getBlock`, it is the chest that the player has just got: when
// he closes the alert, the current panel and all other alerts close too.
class VersusEventChestAlert final : public Alert {
 public:
  VersusEventChestAlert(std::int32_t place, std::shared_ptr<const VersusEventChest> chestEntity,
                        GameCore::Block<> getBlock)
      : Place(place), ChestEntity(std::move(chestEntity)), GetBlock(std::move(getBlock)) {}

  bool IsRewardInfo() const { return !GetBlock; }

  std::int32_t Place;
  std::shared_ptr<const VersusEventChest> ChestEntity;
  GameCore::Block<> GetBlock;  // called when the alert closes
};

// The chests for all places.
class VersusEventChestsAlert final : public Alert {};

class VersusEventTutorialAlert final : public Alert {
 public:
  explicit VersusEventTutorialAlert(GameCore::Block<> onClose = {}) : OnClose(std::move(onClose)) {}

  GameCore::Block<> OnClose;
};

class VersusEventEnergyPurchaseAlert final : public Alert {
 public:
  explicit VersusEventEnergyPurchaseAlert(GameCore::Block<> successHandler = {},
                                          GameCore::FailBlock failHandler = {})
      : SuccessHandler(std::move(successHandler)), FailHandler(std::move(failHandler)) {}

  GameCore::Block<> SuccessHandler;
  GameCore::FailBlock FailHandler;
};

}  // namespace Quenvale::Clans
