#pragma once

#include "events/ReactiveList.h"

namespace CustomEditor::Models::ReactiveCollectionExtensions {

// Nothing happens to an empty list.
template <class T>
void RemoveFirts(Engine::ReactiveList<T>& collection) {
  if (!collection.IsEmpty()) collection.RemoveAt(0);
}

}  // namespace CustomEditor::Models::ReactiveCollectionExtensions
