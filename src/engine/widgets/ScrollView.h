#pragma once

#include "data/Names.h"
#include "events/Event.h"
#include "input/PointerEvents.h"
#include "scene/SceneObject.h"

namespace Engine {

// Scrolls content that is larger than its view: with the finger, with the wheel, and by itself after a fling.
// A mask on the view has to hide the rest.
class ScrollView : public Component,
                   public PotentialDragHandler,
                   public BeginDragHandler,
                   public DragHandler,
                   public EndDragHandler,
                   public ScrollHandler {
 public:
  // At the ends of the content, Unrestricted moves on, Elastic gives way and comes back, Clamped stops.
  enum class Movement { Unrestricted, Elastic, Clamped };

  // Raised with NormalizedPosition in the first frame, and in every frame that finds the content moved, or
  // the content or the view resized.
  Event<Vector2> ValueChanged;

  bool IsHorizontal() const { return isHorizontal; }
  void SetHorizontal(bool value) { isHorizontal = value; }
  bool IsVertical() const { return isVertical; }
  void SetVertical(bool value) { isVertical = value; }
  void SetMovement(Movement newMovement) { movement = newMovement; }

  RectTransform& Content() const;
  void SetContent(Ref<SceneObject> object) { content = std::move(object); }
  RectTransform& Viewport() const;  // by default the rectangle of this object
  void SetViewport(Ref<SceneObject> object) { viewport = std::move(object); }

  // Which part is visible: from 0, 0 at the lower left end to 1, 1 at the upper right. For content that fits
  // into the view, it is 0 for x and 1 for y.
  Vector2 NormalizedPosition() const;
  void SetNormalizedPosition(Vector2 position);
  float HorizontalPosition() const { return NormalizedPosition().x; }
  void SetHorizontalPosition(float position);
  float VerticalPosition() const { return NormalizedPosition().y; }
  void SetVerticalPosition(float position);
  // Moves up or down, until a part of the content is as near to the middle as the ends allow.
  void ShowInMiddle(const RectTransform& part);
  void ShowWhole(const RectTransform& part);  // by the shortest way

  // The content's speed, in units per second.
  Vector2 Velocity() const { return velocity; }
  void SetVelocity(Vector2 newVelocity) { velocity = newVelocity; }
  void StopMovement() { velocity = {}; }

  void OnPotentialDrag(const PointerEvent& event) override;
  void OnBeginDrag(const PointerEvent& event) override;
  void OnDrag(const PointerEvent& event) override;
  void OnEndDrag(const PointerEvent& event) override;
  void OnScroll(const PointerEvent& event) override;

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;
  void OnDisabled() override;
  void OnLateFrame() override;

 private:
  struct Situation {
    Vector2 place;
    Vector2 contentSize;
    Vector2 viewSize;
    bool operator==(const Situation&) const = default;
  };
  Situation Now() const;

  Rectangle ContentArea() const;
  Vector2 WayBack(Vector2 move) const;
  void Move(Vector2 way);
  void Coast(float seconds);

  Ref<SceneObject> content;
  OptionalRef<SceneObject> viewport;
  bool isHorizontal = true;
  bool isVertical = true;
  Movement movement = Movement::Elastic;
  bool hasInertia = true;
  float slowdown = 0.135f;  // the share of its speed that is left after a second
  float wheelStep = 100;    // units per notch

  Vector2 velocity;
  bool isDragged = false;
  int pointer = 0;       // that drags the content
  Vector2 dragStart;     // in the view
  Vector2 placeAtStart;  // of the content
  Situation told;
  bool hasTold = false;
};
ENGINE_NAMES(ScrollView::Movement, Unrestricted, Elastic, Clamped)

}  // namespace Engine
