/*
 * Describes the views of modules and tap modules, each starting with the fields they share through
 * BaseViewData.
 */
#include "game/model/configuration/ModuleViewData.h"

namespace Quenvale::Emberfield::Model {

void EffectsData::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, particlesTemplate, skeletalTemplate, offset);
}

void ModuleViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  ENGINE_FIELDS(field, missile, imageInStore, shotParticles);
}

void TapModuleViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  // chargedMissile is described as the optional itself, without the fallback of ChargedMissile().
  ENGINE_FIELDS(field, missile, chargedMissile, MenuIcon);
}

}  // namespace Quenvale::Emberfield::Model
