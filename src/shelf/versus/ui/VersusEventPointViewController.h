#pragma once

#include <memory>
#include <utility>

#include "scene/Component.h"
#include "shelf/versus/VersusEventGame.h"

namespace Quenvale::Clans {

// What stands on a point of the map.
class VersusEventPointViewController : public Engine::Component {
 public:
  virtual void Initialize(std::shared_ptr<const IVersusEventMapPoint> newMapPoint) {
    mapPoint = std::move(newMapPoint);
  }

 protected:
  std::shared_ptr<const IVersusEventMapPoint> mapPoint;
};

}  // namespace Quenvale::Clans
