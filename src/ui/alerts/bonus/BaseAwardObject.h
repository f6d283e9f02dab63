#pragma once

#include "backend/codes/RewardDataContainer.h"
#include "scene/Component.h"

namespace Quenvale::GameCore::Features::Alerts {

// Shows the rewards of one kind in the award alert. It stands on the root of its template.
class BaseAwardObject : public Engine::Component {
 public:
  virtual void SetData(const RewardDataContainer::RewardAdditionalData& data) = 0;
};

}  // namespace Quenvale::GameCore::Features::Alerts
