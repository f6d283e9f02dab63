#include "tools/utils/SceneObjectExtensions.h"

#include "particles/ParticleView.h"
#include "pictures/Sprite.h"
#include "pictures/SpriteView.h"

namespace ToolsCollection::SceneObjectExtensions {

void SetLayerRecursively(Engine::SceneObject& object, int layer) {
  object.SetLayer(layer);
  for (std::size_t i = 0; i < object.ChildCount(); ++i) SetLayerRecursively(object.Child(i), layer);
}

void SetSortingLayerToSprites(Engine::SceneObject& object, Engine::SortingLayer sortingLayer) {
  for (const auto& sprite : object.AllBelow<Engine::SpriteView>(true)) sprite->SetSortingLayer(sortingLayer);
}

void SetSortingLayerToParticles(Engine::SceneObject& object, Engine::SortingLayer sortingLayer) {
  for (const auto& effect : object.AllBelow<Engine::ParticleView>(true))
    effect->SetSortingLayer(sortingLayer);
}

}  // namespace ToolsCollection::SceneObjectExtensions
