#pragma once

#include "core/drops/DropItemData.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore::DropItems {

// A drop in a panel such as the daily login. Subclasses choose the icon.
class CoreDropItemData : public DropItemData {
 public:
  static constexpr const char* kDropTag = "core";

  explicit CoreDropItemData(Engine::Vector3 globalPos, Engine::Ref<Engine::Camera> targetCamera = {},
                            float separationRadius = 0, float pauseBetweenItems = kAsConfigured)
      : DropItemData(kDropTag, globalPos, std::move(targetCamera), separationRadius, pauseBetweenItems) {}

  virtual Engine::SpriteHandle Icon() const = 0;  // null if nothing should fly
};

}  // namespace Quenvale::GameCore::DropItems
