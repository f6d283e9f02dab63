#include "canvas/Layout.h"

#include <algorithm>
#include <cassert>
#include <utility>

#include "application/Application.h"
#include "application/Log.h"
#include "canvas/Canvas.h"
#include "canvas/LayoutController.h"

namespace Engine {
namespace {

int DepthOf(const SceneObject& object) {
  int depth = 0;
  for (const SceneObject* above = object.Parent(); above; above = above->Parent()) ++depth;
  return depth;
}

}  // namespace

void LayoutController::OnEnabled() {
  Object().Rect();  // throws if there is none
  changed = true;
  The<Layout>().controllers.push_back(this);
}

void LayoutController::OnDisabled() {
  std::erase(The<Layout>().controllers, this);
}

std::uint64_t LayoutController::SumOfInputs() {
  LayoutInputs all;
  AddInputs(all);
  return all.Sum();
}

bool LayoutController::HasNews() {
  if (!IsRunning() || IsDestroyed()) return false;
  if (changed) return true;
  // Inputs only change with the revision or the parent's size, which are faster to compare.
  const std::uint32_t revision = Object().TreeRevision();
  const RectTransform* parent = Object().Parent() ? Object().Parent()->FindRect() : nullptr;
  const Vector2 size = parent ? parent->Size() : Vector2{};
  if (treeRevision == revision && parentSize == size) {
    assert(SumOfInputs() == inputs && "something below has changed without MarkTreeChanged");
    return false;
  }
  if (SumOfInputs() != inputs) return true;
  treeRevision = revision;
  parentSize = size;
  return false;
}

void Layout::Update() {
  The<Canvases>().FollowCamera();
  if (!HasNews()) return;
  // Reuses the memory of the last list.
  std::vector<Entry> entries = std::exchange(spare, {});
  entries.clear();
  for (LayoutController* controller : controllers) {
    entries.push_back({DepthOf(controller->Object()), entries.size(), controller});
  }
  Settle(entries);
  spare = std::move(entries);
}

bool Layout::HasNews() const {
  bool hasNews = true;  // stays true if a controller throws
  Guarded("layout", [&] {
    hasNews = std::ranges::any_of(controllers, [](LayoutController* each) { return each->HasNews(); });
  });
  return hasNews;
}

void Layout::UpdateBelow(const SceneObject& object) {
  std::vector<Entry> entries;
  for (LayoutController* controller : controllers) {
    if (!controller->Object().IsBelow(object)) continue;
    controller->changed = true;
    entries.push_back({DepthOf(controller->Object()), entries.size(), controller});
  }
  Settle(entries);
}

void LayOutNow(const SceneObject& object) {
  The<Layout>().UpdateBelow(object);
}

void Layout::Settle(std::vector<Entry>& entries) {
  std::sort(entries.begin(), entries.end(), [](const Entry& a, const Entry& b) {
    return a.depth != b.depth ? a.depth < b.depth : a.place < b.place;
  });
  // Two layouts that contradict each other would go on for ever.
  constexpr int kMostRounds = 10;
  for (int round = 0; round < kMostRounds; ++round) {
    bool hasChanged = false;
    for (auto entry = entries.rbegin(); entry != entries.rend(); ++entry) {
      hasChanged |= Refresh(*entry->controller);
    }
    if (!hasChanged) return;
    for (const Entry& entry : entries) Refresh(*entry.controller);
  }
}

bool Layout::Refresh(LayoutController& controller) {
  try {
    if (!controller.HasNews()) return false;
    // The inputs from before the layout: if it changes them itself, it has to run once more.
    controller.inputs = controller.SumOfInputs();
    controller.changed = false;
    controller.LayOutHorizontally();
    controller.LayOutVertically();
    return true;
  } catch (...) {
    Log::CaughtError("layout");
    return false;
  }
}

}  // namespace Engine
