/*
 * Turns the names held in settings into pictures and skeletons on request, and checks while
 * reading that the named files exist.
 */
#include "game/model/configuration/AssetReferences.h"

#include "application/Application.h"
#include "data/Assets.h"
#include "pictures/Sprite.h"

namespace Quenvale::Emberfield::Model {

SpriteReference::operator Engine::SpriteHandle() const {
  // An empty address gives null without asking Pictures at all.
  return address.empty() ? nullptr : Engine::The<Engine::Pictures>().Get(address);
}

Engine::Task<Engine::SpriteHandle> SpriteReference::Load() const {
  return Engine::The<Engine::Pictures>().Load(address);
}

SkeletonReference::operator Engine::SkeletonHandle() const {
  return name.empty() ? nullptr : Engine::The<Engine::Skeletons>().Get(name);
}

void DescribeValue(Engine::Field& field, SpriteReference& value) {
  DescribeValue(field, value.address);
  // The address has to be filled by the line above before it can be checked. An empty one is
  // allowed, and writing skips the check.
  if (!field.IsReading() || !value || Engine::The<Engine::Pictures>().Exists(value.address)) return;
  field.AddProblem("there is no picture \"" + value.address + "\"");
}

void DescribeValue(Engine::Field& field, SkeletonReference& value) {
  DescribeValue(field, value.name);
  if (!field.IsReading() || !value || Engine::AssetExists("skeletons/" + value.name + ".json")) return;
  field.AddProblem("there is no skeleton \"" + value.name + "\"");
}

}  // namespace Quenvale::Emberfield::Model
