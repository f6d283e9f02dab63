#pragma once

#include "pictures/SortingLayer.h"
#include "scene/SceneObject.h"

// Changes that reach an object and everything below it, also what is switched off.
namespace ToolsCollection::SceneObjectExtensions {

void SetLayerRecursively(Engine::SceneObject& object, int layer);
void SetSortingLayerToSprites(Engine::SceneObject& object, Engine::SortingLayer sortingLayer);
void SetSortingLayerToParticles(Engine::SceneObject& object, Engine::SortingLayer sortingLayer);

}  // namespace ToolsCollection::SceneObjectExtensions
