#include "game/model/configuration/MissileViewData.h"

namespace Quenvale::Emberfield::Model {

void MissileViewData::Describe(Engine::Fields& field) {
  field("trajectoryType", trajectoryType);
  field("startingAngle", startingAngle);
  field("parabolaAngle", parabolaAngle);
  field("sprite", sprite);
  field("missileTemplate", missileTemplate);
  field("tapTemplate", tapTemplate);
  field("offset", offset);
}

void SummonViewData::Describe(Engine::Fields& field) {
  MissileViewData::Describe(field);
  field("openController", openController);
  field("closeController", closeController);
}

}  // namespace Quenvale::Emberfield::Model
