/*
 * Adds the sizes of watched objects and the wishes of their components to a layout's sum. The
 * components found are kept in one flat list, with a count for each object to split it up again.
 * If a single object's revision has moved, the list is rebuilt for all of them. The pointers
 * aren't owned, so watched objects must live until Clear or the last AddTo.
 */
#include "canvas/LayoutInputs.h"

#include <algorithm>

#include "scene/SceneObject.h"

namespace Engine {

void WatchedSizes::Watch(const SceneObject& object) {
  // An outdated revision, so that AddTo calls FindOpinions.
  objects.push_back({&object, &object.Rect(), object.Revision() - 1, 0});
}

void WatchedSizes::FindOpinions() {
  opinions.clear();
  for (Watched& watched : objects) {
    const std::size_t before = opinions.size();
    for (const auto& component : watched.object->Components()) {
      if (const LayoutSizes* sizes = component->FindLayoutSizes()) opinions.push_back(sizes);
    }
    watched.opinions = static_cast<std::uint32_t>(opinions.size() - before);
    watched.revision = watched.object->Revision();
  }
}

void WatchedSizes::AddTo(LayoutInputs& inputs) {
  const bool isCurrent = std::all_of(objects.begin(), objects.end(), [](const Watched& watched) {
    return watched.revision == watched.object->Revision();
  });
  if (!isCurrent) FindOpinions();

  // Walks the list in the order in which FindOpinions filled it.
  auto next = opinions.begin();
  for (const Watched& watched : objects) {
    inputs.Add(watched.rect->Size());
    inputs.Add(watched.opinions);
    for (std::uint32_t i = 0; i < watched.opinions; ++i) {
      const LayoutSizes& sizes = **next++;
      const LayoutSize width = sizes.SizeAlong(Axis::Horizontal);
      const LayoutSize height = sizes.SizeAlong(Axis::Vertical);
      inputs.Add(width.minimum, width.preferred);
      inputs.Add(height.minimum, height.preferred);
      inputs.Add(width.flexible, height.flexible);
      // The shift frees the lowest bit for the flag: priority 1 gives 2, or 3 if the object
      // ignores layouts.
      inputs.Add(static_cast<std::uint64_t>(sizes.LayoutPriority()) << 1 | sizes.IgnoresLayout());
    }
  }
}

}  // namespace Engine
