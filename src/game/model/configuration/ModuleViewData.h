/*
 * Holds the looks of modules and of tap modules, which both extend BaseViewData and contain a
 * missile view.
 */
#pragma once

#include <optional>

#include "game/model/configuration/BaseViewData.h"
#include "game/model/configuration/MissileViewData.h"

namespace Quenvale::Emberfield::Model {

struct EffectsData {
  Engine::Template particlesTemplate;  // has a PlayParticle
  Engine::Template skeletalTemplate;   // has a SkeletalEffect
  Engine::Vector2 offset;

  void Describe(Engine::Fields& field);
};

struct ModuleViewData : BaseViewData {
  MissileViewData missile;
  SpriteReference imageInStore;
  EffectsData shotParticles;  // at the muzzle

  void Describe(Engine::Fields& field);
};

struct TapModuleViewData : BaseViewData {
  MissileViewData missile;
  std::optional<MissileViewData> chargedMissile;
  SpriteReference MenuIcon;

  // Falls back to the ordinary missile, so callers need not test the optional. The reference
  // points into this object and must not outlive it.
  const MissileViewData& ChargedMissile() const { return chargedMissile ? *chargedMissile : missile; }

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::Emberfield::Model
