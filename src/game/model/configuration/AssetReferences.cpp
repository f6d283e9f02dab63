#include "game/model/configuration/AssetReferences.h"

#include "application/Application.h"
#include "pictures/Sprite.h"

namespace Quenvale::Emberfield::Model {

SpriteReference::operator Engine::SpriteHandle() const {
  return address.empty() ? nullptr : Engine::The<Engine::Pictures>().Get(address);
}

Engine::Task<Engine::SpriteHandle> SpriteReference::Load() const {
  return Engine::The<Engine::Pictures>().Load(address);
}

SkeletonReference::operator Engine::SkeletonHandle() const {
  return name.empty() ? nullptr : Engine::The<Engine::Skeletons>().Get(name);
}

}  // namespace Quenvale::Emberfield::Model
