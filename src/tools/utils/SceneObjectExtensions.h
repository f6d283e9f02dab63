#pragma once

#include "pictures/SortingLayer.h"
#include "scene/SceneObject.h"

// Changes an object and everything below it, even inactive objects.
namespace ToolsCollection::SceneObjectExtensions {

void SetLayerRecursively(Engine::SceneObject& object, int layer);
void SetSortingLayerToSprites(Engine::SceneObject& object, Engine::SortingLayer sortingLayer);
void SetSortingLayerToParticles(Engine::SceneObject& object, Engine::SortingLayer sortingLayer);

}  // namespace ToolsCollection::SceneObjectExtensions
