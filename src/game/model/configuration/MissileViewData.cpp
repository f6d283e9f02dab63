/*
 * Describes the fields of missile views and of the summon views built on them.
 */
#include "game/model/configuration/MissileViewData.h"

namespace Quenvale::Emberfield::Model {

void MissileViewData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, trajectoryType, startingAngle, parabolaAngle, sprite, missileTemplate, tapTemplate,
                offset);
}

void SummonViewData::Describe(Engine::Fields& field) {
  // Describe is not virtual and this one hides the base's, so the inherited fields need this call.
  MissileViewData::Describe(field);
  ENGINE_FIELDS(field, openController, closeController);
}

}  // namespace Quenvale::Emberfield::Model
