#include <algorithm>

#include "application/Application.h"
#include "application/Log.h"
#include "canvas/Canvas.h"
#include "canvas/CanvasGroup.h"
#include "canvas/Graphic.h"
#include "canvas/Reach.h"
#include "canvas/RectMask.h"
#include "canvas/ScreenPoints.h"
#include "input/PointerEvents.h"
#include "pictures/Painter.h"
#include "pictures/Screen.h"
#include "pictures/WorldGraphics.h"
#include "scene/SceneObject.h"

namespace Engine {
namespace {

// How an object is shown, which depends on all objects above it.
struct Look {
  Placement placement;
  Rectangle clip;
  bool isMasked = false;
  float alpha = 1;
  bool catchesInput = true;
};

Look LookAt(const SceneObject& object, Look look) {
  look.placement = look.placement * object.GetTransform().LocalPlacement();
  for (const auto& component : object.Components()) {
    const auto* group = component->As<CanvasGroup>();
    if (!group || !group->IsRunning() || group->IsDestroyed()) continue;
    const CanvasGroup::Effect effect =
        group->AddTo({.alpha = look.alpha, .interactable = true, .catchesInput = look.catchesInput});
    look.alpha = effect.alpha;
    look.catchesInput = effect.catchesInput;
  }
  return look;
}

// Masks only affect what is below their object.
Look LookBelow(const SceneObject& object, Look look) {
  for (const auto& component : object.Components()) {
    const auto* mask = component->As<RectMask>();
    if (!mask || !mask->IsRunning() || mask->IsDestroyed() || !object.FindRect()) continue;
    look.clip = look.clip.Common(AreaAround(object.Rect().LocalRect(), look.placement));
    look.isMasked = true;
  }
  return look;
}

// Whether the canvas above draws the object. Not if it is inactive, or a canvas that is disabled or has its
// own order.
bool IsShownInside(const SceneObject& object) {
  if (!object.IsActive() || object.IsDestroyed()) return false;
  for (const auto& component : object.Components()) {
    const auto* canvas = component->As<Canvas>();
    if (canvas && !canvas->IsDestroyed() && (!canvas->IsRunning() || canvas->OverridesSorting()))
      return false;
  }
  return true;
}

bool IsInsideHiddenCanvas(const Canvas& canvas) {
  for (const SceneObject* above = canvas.Object().Parent(); above; above = above->Parent()) {
    const auto outer = above->Find<Canvas>();
    if (outer && !outer->Enabled()) return true;
  }
  return false;
}

// The Look that a canvas starts with. Groups above it count, masks above it don't.
Look LookAtLayer(const Canvas& canvas, const Rectangle& screen) {
  Look look{.placement = canvas.View(), .clip = screen};
  const SceneObject* parent = canvas.Object().Parent();
  if (!parent) return look;
  const CanvasGroup::Effect groups = CanvasGroup::On(*parent);
  look.placement = look.placement * parent->GetTransform().WorldPlacement();
  look.alpha = groups.alpha;
  look.catchesInput = groups.catchesInput;
  return look;
}

// Finds the children that may be visible in a part of the screen: most rows of a long list are out of view.
// Without a mask all children count, since a search would cost more than it saves.
class Candidates {
 public:
  Candidates(const SceneObject& parent, const Look& look, const Rectangle& part)
      : placement(look.placement),
        part(part),
        reach(look.isMasked && parent.FindRect() ? &ReachOf(parent) : nullptr) {}

  bool Has(std::size_t child) const {
    if (!reach || !reach->children[child]) return true;
    const Rectangle area = AreaAround(*reach->children[child], placement);
    constexpr Vector2 kRounding{2, 2};  // to whole pixels
    return !part.Common({area.min - kRounding, area.max + kRounding}).IsEmpty();
  }

 private:
  const Placement& placement;
  Rectangle part;
  const Reach* reach;
};

Graphic* ShownGraphic(Component& component) {
  if (!component.IsRunning() || !component.HasStarted() || component.IsDestroyed()) return nullptr;
  return component.As<Graphic>();
}

// The graphics to draw, from back to front.
class Picture {
 public:
  explicit Picture(const Rectangle& screen) : screen(screen) {}

  void AddTree(const SceneObject& object, const Look& above) {
    const Look look = LookAt(object, above);
    for (const auto& component : object.Components()) {
      Graphic* graphic = ShownGraphic(*component);
      if (graphic && look.alpha > 0) Add(*graphic, look);
    }
    const Look below = LookBelow(object, look);
    if (below.clip.IsEmpty()) return;
    const Candidates candidates(object, below, below.clip);
    for (std::size_t i = 0; i < object.ChildCount(); ++i) {
      if (candidates.Has(i) && IsShownInside(object.Child(i))) AddTree(object.Child(i), below);
    }
  }

  // Whether a graphic hides everything behind the canvases.
  bool FillsScreen() const { return fillsScreen; }

  void Draw(Painter& painter) const {
    for (const auto& [graphic, state] : strokes) {
      painter.SetState(state);
      Guarded("drawing", [&] { graphic->Draw(painter); });
    }
  }

 private:
  struct Stroke {
    Graphic* graphic;
    Painter::State state;
  };

  void Add(Graphic& graphic, const Look& look) {
    if (Fills(graphic, look)) {
      strokes.clear();
      fillsScreen = true;
    }
    strokes.push_back({&graphic, {.placement = look.placement, .alpha = look.alpha, .clip = look.clip}});
  }

  bool Fills(const Graphic& graphic, const Look& look) const {
    if (look.alpha < 1 || look.clip != screen || !graphic.IsOpaque()) return false;
    const Rectangle area = graphic.Object().Rect().LocalRect();
    const Placement toLocal = look.placement.Inverse();
    const auto covers = [&](float x, float y) { return area.Contains(toLocal.Apply({x, y})); };
    // A pixel counts as covered if its middle is.
    const Vector2 first = screen.min + Vector2{0.5f, 0.5f};
    const Vector2 last = screen.max - Vector2{0.5f, 0.5f};
    return covers(first.x, first.y) && covers(last.x, first.y) && covers(first.x, last.y) &&
           covers(last.x, last.y);
  }

  Rectangle screen;
  std::vector<Stroke> strokes;
  bool fillsScreen = false;
};

bool PassesFilters(const SceneObject& object, Vector2 screenPoint) {
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    for (const auto& component : above->Components()) {
      const auto* filter = component->As<PressFilter>();
      if (!filter || !component->IsRunning() || component->IsDestroyed()) continue;
      if (!filter->TakesPressAt(screenPoint)) return false;
    }
  }
  return true;
}

bool IsHit(const Graphic& graphic, const Look& look, Vector2 screenPoint) {
  const RectTransform* rect = graphic.Object().FindRect();
  if (!rect || !graphic.CatchesInput()) return false;
  const Vector2 local = look.placement.Inverse().Apply(screenPoint);
  return rect->LocalRect().Contains(local) && graphic.IsHit(local) &&
         PassesFilters(graphic.Object(), screenPoint);
}

// Searches in the opposite order of drawing, so that the topmost graphic comes first.
Graphic* FindHitInTree(const SceneObject& object, const Look& above, Vector2 screenPoint) {
  const Look look = LookAt(object, above);
  const Look below = LookBelow(object, look);
  if (below.clip.Contains(screenPoint)) {
    const Candidates candidates(object, below, Rectangle::At(screenPoint, {1, 1}));
    for (std::size_t i = object.ChildCount(); i-- > 0;) {
      if (!candidates.Has(i) || !IsShownInside(object.Child(i))) continue;
      if (Graphic* hit = FindHitInTree(object.Child(i), below, screenPoint)) return hit;
    }
  }
  if (!look.catchesInput || !look.clip.Contains(screenPoint)) return nullptr;
  const auto components = object.Components();
  for (auto component = components.rbegin(); component != components.rend(); ++component) {
    Graphic* graphic = ShownGraphic(**component);
    if (graphic && IsHit(*graphic, look, screenPoint)) return graphic;
  }
  return nullptr;
}

// The part of the object inside the screen and all masks, in pixels.
Rectangle VisibleArea(const SceneObject& object) {
  Rectangle area = AreaOnScreen(object).Common({{0, 0}, The<Screen>().Size()});
  for (const SceneObject* above = &object; above; above = above->Parent()) {
    const auto canvas = above->Find<Canvas>();
    if (canvas && canvas->OverridesSorting()) break;
    const SceneObject* parent = above->Parent();
    const auto mask = parent ? parent->Find<RectMask>() : Ref<RectMask>{};
    if (mask && mask->IsRunning()) area = area.Common(AreaOnScreen(*parent));
  }
  return area;
}

}  // namespace

const std::vector<Canvas*>& Canvases::Layers() const {
  layers.clear();
  for (Canvas* canvas : canvases) {
    if (!canvas->HasStarted() || canvas->IsDestroyed() || !canvas->IsLayer()) continue;
    if (!IsInsideHiddenCanvas(*canvas)) layers.push_back(canvas);
  }
  const auto isOverlay = [](const Canvas& canvas) {
    return Canvas::RootOf(canvas.Object())->GetMode() == Canvas::Mode::Overlay;
  };
  std::sort(layers.begin(), layers.end(), [&](const Canvas* a, const Canvas* b) {
    if (isOverlay(*a) != isOverlay(*b)) return isOverlay(*b);
    if (a->SortingOrder() != b->SortingOrder()) return a->SortingOrder() < b->SortingOrder();
    return a->TreeOrder() < b->TreeOrder();
  });
  return layers;
}

void Canvases::Draw(Painter& painter, WorldGraphics* world) {
  const Painter::State before = painter.GetState();
  Picture picture(before.clip);
  for (const Canvas* canvas : Layers()) {
    picture.AddTree(canvas->Object(), LookAtLayer(*canvas, before.clip));
  }
  if (world && !picture.FillsScreen()) world->Draw(painter);
  picture.Draw(painter);
  painter.SetState(before);
}

Ref<Graphic> Canvases::FindHit(Vector2 screenPoint) const {
  const Rectangle screen{{0, 0}, The<Screen>().Size()};
  const auto& all = Layers();
  for (auto canvas = all.rbegin(); canvas != all.rend(); ++canvas) {
    const Look look = LookAtLayer(**canvas, screen);
    if (Graphic* hit = FindHitInTree((*canvas)->Object(), look, screenPoint)) return hit;
  }
  return {};
}

std::optional<Vector2> Canvases::FindPressPoint(const SceneObject& object) const {
  if (!object.IsActive() || object.IsDestroyed() || !object.FindRect()) return std::nullopt;
  const CanvasGroup::Effect groups = CanvasGroup::On(object);
  const Rectangle area = VisibleArea(object);
  if (groups.alpha <= 0 || !groups.interactable || area.IsEmpty()) return std::nullopt;
  const Ref<Graphic> hit = FindHit(area.Center());
  if (!hit || !hit->Object().IsBelow(object)) return std::nullopt;
  return area.Center();
}

void Canvases::FollowCamera() {
  for (Canvas* canvas : canvases) {
    if (canvas->GetMode() == Canvas::Mode::Camera) canvas->FitToScreen();
  }
}

}  // namespace Engine
