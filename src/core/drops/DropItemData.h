#pragma once

#include <cstdint>
#include <string>
#include <utility>

#include "application/Application.h"
#include "application/Random.h"
#include "pictures/Camera.h"
#include "scene/Geometry.h"
#include "scene/Ref.h"

namespace Quenvale::GameCore::DropItems {

// One drop: icons that burst out of a place and fly to a receiver, which counts them. Each kind of reward has
// its own subclass with its number of icons.
class DropItemData {
 public:
  static constexpr float kAsConfigured = -1;

  // The tag selects the view builder and the receiver. `globalPos` is a position in the world that
  // `targetCamera` sees; without a camera, it is in pixels of the screen.
  explicit DropItemData(std::string itemTag, Engine::Vector3 globalPos,
                        Engine::Ref<Engine::Camera> targetCamera = {}, float separationRadius = 0,
                        float pauseBetweenItems = kAsConfigured)
      : dropTag(std::move(itemTag)),
        globalPos(globalPos),
        targetCamera(std::move(targetCamera)),
        separationRadius(separationRadius),
        pauseBetweenItems(pauseBetweenItems) {}
  virtual ~DropItemData() = default;

  const std::string& DropTag() const { return dropTag; }
  Engine::Vector3 GlobalPos() const { return globalPos; }
  const Engine::Ref<Engine::Camera>& TargetCamera() const { return targetCamera; }
  float SeparationRadius() const { return separationRadius; }    // 0: as configured
  float PauseBetweenItems() const { return pauseBetweenItems; }  // seconds

  virtual std::int32_t MinItemsCount() const = 0;
  virtual std::int32_t MaxItemsCount() const = 0;  // exclusive, unless it equals MinItemsCount
  virtual std::int32_t RandomItemsCount() const {
    return Engine::The<Engine::Random>().Whole(MinItemsCount(), MaxItemsCount());
  }

 private:
  std::string dropTag;
  Engine::Vector3 globalPos;
  Engine::Ref<Engine::Camera> targetCamera;
  float separationRadius;
  float pauseBetweenItems;
};

}  // namespace Quenvale::GameCore::DropItems
