#pragma once

#include "core/drops/DropItemData.h"
#include "pictures/SpriteHandle.h"

namespace Quenvale::GameCore::DropItems {

// A drop of the framework's own panels. Each kind says what its icons show.
class CoreDropItemData : public DropItemData {
 public:
  static constexpr const char* kDropTag = "core";

  explicit CoreDropItemData(Engine::Vector3 globalPos, Engine::Ref<Engine::Camera> targetCamera = {},
                            float separationRadius = 0, float pauseBetweenItems = kAsConfigured)
      : DropItemData(kDropTag, globalPos, std::move(targetCamera), separationRadius, pauseBetweenItems) {}

  virtual Engine::SpriteHandle Icon() const = 0;  // none: nothing flies
};

}  // namespace Quenvale::GameCore::DropItems
