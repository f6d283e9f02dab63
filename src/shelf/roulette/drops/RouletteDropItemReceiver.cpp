/*
 * Decides which flying prizes belong to a place in the scene, by comparing the type of the drop
 * with the type set for the receiver.
 */
#include "core/drops/DropItemReceiver.h"
#include "scene/ComponentType.h"
#include "shelf/roulette/drops/RouletteDropItemData.h"

namespace Quenvale::GameCore::Features::Roulette {
namespace {

// The place to which prizes of one type fly.
class RouletteDropItemReceiver final : public DropItems::DropItemReceiver {
 public:
  std::string DropTag() const override { return dropTag; }
  bool TypeEquals(const DropItems::DropItemData& itemData) const override {
    // Drops of another class give null here and are refused, whatever they carry.
    const auto* prize = dynamic_cast<const RouletteDropItemData*>(&itemData);
    return prize && prize->DropType() == dropType;
  }

  void Describe(Engine::Fields& field) override {
    DropItemReceiver::Describe(field);
    ENGINE_FIELDS(field, dropType, dropTag);
  }

 private:
  // Starts as SoftCurrency, whose value is 0.
  RouletteDropItemType dropType{};
  std::string dropTag = DropItems::CoreDropItemData::kDropTag;
};
const Engine::ComponentType<RouletteDropItemReceiver> rouletteDropItemReceiverType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::Roulette
