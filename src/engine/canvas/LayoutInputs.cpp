#include "canvas/LayoutInputs.h"

#include "scene/SceneObject.h"

namespace Engine {

void WatchedSize::Find() {
  revision = object->Revision();
  opinions.clear();
  for (const auto& component : object->Components()) {
    if (component->IsDestroyed() || !component->Enabled()) continue;
    if (const auto* sizes = dynamic_cast<const LayoutSizes*>(component.get())) opinions.push_back(sizes);
  }
}

void WatchedSize::AddTo(LayoutInputs& inputs) {
  if (revision != object->Revision()) Find();
  inputs.Add(object->Rect().Size());
  for (const LayoutSizes* sizes : opinions) {
    const LayoutSize width = sizes->SizeAlong(Axis::Horizontal);
    const LayoutSize height = sizes->SizeAlong(Axis::Vertical);
    inputs.Add(width.minimum, width.preferred);
    inputs.Add(height.minimum, height.preferred);
    inputs.Add(width.flexible, height.flexible);
    inputs.Add(static_cast<std::uint64_t>(sizes->LayoutPriority()) << 1 | sizes->IgnoresLayout());
  }
}

}  // namespace Engine
