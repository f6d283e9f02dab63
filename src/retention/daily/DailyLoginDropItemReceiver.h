#pragma once

#include "core/drops/DropItemReceiver.h"
#include "retention/daily/DailyLoginDropItemData.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// The counter to which the items of one kind of daily reward fly.
class DailyLoginDropItemReceiver final : public DropItems::DropItemReceiver {
 public:
  std::string DropTag() const override { return DropItems::CoreDropItemData::kDropTag; }
  bool TypeEquals(const DropItems::DropItemData& itemData) const override;

  void Describe(Engine::Fields& field) override;

 private:
  DailyLoginDropItemType dropType{};
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
