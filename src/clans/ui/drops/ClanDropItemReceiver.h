#pragma once

#include <string>

#include "clans/ui/drops/ClanDropItemData.h"
#include "core/drops/DropItemReceiver.h"

namespace Quenvale::Clans {

// Where the icons of one `dropType` arrive.
class ClanDropItemReceiver final : public GameCore::DropItems::DropItemReceiver {
 public:
  std::string DropTag() const override { return dropTag; }
  bool TypeEquals(const GameCore::DropItems::DropItemData& itemData) const override;

  void Describe(Engine::Fields& field) override;

 private:
  ClanDropItemType dropType{};
  std::string dropTag = ClanDropItemData::kDropTag;
};

}  // namespace Quenvale::Clans
