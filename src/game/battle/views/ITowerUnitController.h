#pragma once

#include <string>

#include "game/model/configuration/MissileViewData.h"
#include "scene/Component.h"

namespace Quenvale::Emberfield::ECS {

class ITowerUnitController : public Engine::Component {
 public:
  virtual const Model::MissileViewData& MissileViewData() const = 0;
  virtual float PlayAttackAnimation() = 0;  // returns its length in seconds
  // Without `skeletonData` or `missileViewData`, the old one stays.
  virtual void UpdateView(const std::string& skin, const Model::SkeletonReference& skeletonData,
                          const Model::MissileViewData* missileViewData) = 0;
  virtual void Destroy() = 0;
};

}  // namespace Quenvale::Emberfield::ECS
