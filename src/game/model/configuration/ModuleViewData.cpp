#include "game/model/configuration/ModuleViewData.h"

namespace Quenvale::Emberfield::Model {

void EffectsData::Describe(Engine::Fields& field) {
  field("particlesTemplate", particlesTemplate);
  field("skeletalTemplate", skeletalTemplate);
  field("offset", offset);
}

void ModuleViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  field("missile", missile);
  field("imageInStore", imageInStore);
  field("shotParticles", shotParticles);
}

void TapModuleViewData::Describe(Engine::Fields& field) {
  BaseViewData::Describe(field);
  field("missile", missile);
  field("chargedMissile", chargedMissile);
  field("MenuIcon", MenuIcon);
}

}  // namespace Quenvale::Emberfield::Model
