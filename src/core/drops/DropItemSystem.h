#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "core/drops/DropItemData.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::DropItems {

class DropItemReceiver;
class DropItemView;
class DropItemViewBuilder;

struct DropItemSystemConfiguration {
  float separationRadius = 50;
  float minPauseMoveSpeed = 10;  // how far icons drift down while they wait, in units a second
  float maxPauseMoveSpeed = 15;
  std::int32_t maxItems = 15;  // in the air at once
  float pauseBetweenItems = 0.1f;
  float appearTime = 0.3f;
  float disappearTime = 0.6f;

  void Describe(Engine::Fields& field);
};

// Lets icons of rewards burst out of a place, hover, and fly to their receiver.
class DropItemSystem final : public Engine::Component {
 public:
  static constexpr std::int32_t kAsConfigured = -1;

  void SetConfig(const DropItemSystemConfiguration& newConfig) { config = newConfig; }

  // Asks the view builders with the drop's tag for icons, the last registered one first, until one of them
  // makes some. Without a receiver for the drop, the icons fly to the middle of their parent. At most
  // `maxItemsAmount` icons are in the air, unless `overrideItemsCount` sets their number.
  void DropItem(const DropItemData& dropItem, Engine::Ref<DropItemReceiver> receiver = {},
                Engine::Ref<Engine::SceneObject> parent = {}, std::int32_t maxItemsAmount = kAsConfigured,
                std::int32_t overrideItemsCount = 0);

  // The receiver that was registered last is asked first.
  void RegisterReceiver(Engine::Ref<DropItemReceiver> receiver);
  void UnregisterReceiver(const DropItemReceiver& receiver);
  void RegisterViewBuilder(Engine::Ref<DropItemViewBuilder> builder);
  void UnregisterViewBuilder(const DropItemViewBuilder& builder);

 private:
  using Views = std::vector<std::shared_ptr<DropItemView>>;

  Engine::Ref<DropItemReceiver> FindReceiver(const DropItemData& dropItem) const;
  void Launch(const Views& views, const DropItemData& dropItem,
              const Engine::Ref<DropItemViewBuilder>& builder, const Engine::Ref<DropItemReceiver>& receiver,
              const Engine::SceneObject& parent);
  void Deliver(const std::shared_ptr<DropItemView>& view, const Engine::Ref<DropItemViewBuilder>& builder,
               const Engine::Ref<DropItemReceiver>& receiver);

  DropItemSystemConfiguration config;
  std::vector<Engine::Ref<DropItemReceiver>> receivers;
  std::vector<Engine::Ref<DropItemViewBuilder>> viewBuilders;
  std::int32_t amountItems = 0;  // in the air
};

}  // namespace Quenvale::GameCore::DropItems
