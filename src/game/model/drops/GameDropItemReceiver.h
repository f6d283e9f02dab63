#pragma once

#include "core/drops/DropItemReceiver.h"
#include "game/model/drops/GameDropItemData.h"

namespace Quenvale::Emberfield::Model {

// The place to which the icons of one currency fly.
class GameDropItemReceiver final : public GameCore::DropItems::DropItemReceiver {
 public:
  std::string DropTag() const override { return GameDropItemData::kDropTag; }
  bool TypeEquals(const GameCore::DropItems::DropItemData& itemData) const override;

  void Describe(Engine::Fields& field) override;

 private:
  GameDropItemType type{};
};

}  // namespace Quenvale::Emberfield::Model
