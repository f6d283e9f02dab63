#pragma once

#include "canvas/Graphic.h"
#include "input/PointerEvents.h"
#include "pictures/SpriteHandle.h"
#include "scene/Component.h"

namespace Engine {

// What a finger can use. It shows whether it can be used, and that it is being pressed. Whoever overrides a
// hook of it calls the one here too.
class Selectable : public Component,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerEnterHandler,
                   public PointerExitHandler {
 public:
  enum class Look { Normal, Highlighted, Pressed, Disabled };

  // The own switch.
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value);
  // Whether fingers can use it now: the groups above have a say in that too.
  bool TakesInput() const;
  Look GetLook() const { return look; }

  // What changes with the look; if nothing else is said, the graphic on the same object.
  const Ref<Graphic>& Target() const { return target; }
  void SetTarget(Ref<Graphic> graphic) { target = std::move(graphic); }

  void OnPointerDown(const PointerEvent& event) override;
  void OnPointerUp(const PointerEvent& event) override;
  void OnPointerEnter(const PointerEvent& event) override;
  void OnPointerExit(const PointerEvent& event) override;

  void Describe(Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override;
  void OnDisabled() override;
  void OnLateFrame() override;  // groups lock and unlock what is below them

  // Runs at each change of the look.
  virtual void ShowLook(Look newLook);

 private:
  // The colour is a factor on the target's own one. Without a sprite the target's own one stays.
  struct Style {
    Color tint;
    SpriteHandle sprite;
    void Describe(Fields& field);
  };
  // A value of the target that is replaced for a while. What others set meanwhile is its own from then on.
  template <class T>
  class Replaced {
   public:
    const T& Own(const T& present) {
      if (!(present == shown)) own = present;
      return own;
    }
    const T& Show(T value) { return shown = std::move(value); }

   private:
    T own{};
    T shown{};
  };

  void UpdateLook();
  const Style& StyleOf(Look wanted) const;

  bool interactable = true;
  OptionalRef<Graphic> target;
  Style normal;
  Style highlighted;
  Style pressed{{0.78f, 0.78f, 0.78f, 1}, {}};
  Style disabled{{0.78f, 0.78f, 0.78f, 0.5f}, {}};

  Look look = Look::Normal;
  int fingersOver = 0;
  int fingersDown = 0;
  std::uint64_t lockRevision = 0;  // of the groups, when it last looked at them
  Replaced<Color> color;
  Replaced<SpriteHandle> sprite;
};

}  // namespace Engine
