#pragma once

#include "canvas/Graphic.h"
#include "input/PointerEvents.h"
#include "pictures/SpriteHandle.h"
#include "scene/Component.h"

namespace Engine {

// Something that a finger can press. It shows whether it can be used, and whether it is pressed. Overrides of
// its hooks have to call the ones here, too.
class Selectable : public Component,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerEnterHandler,
                   public PointerExitHandler {
 public:
  enum class Look { Normal, Highlighted, Pressed, Disabled };

  // Its own switch; see TakesInput.
  bool Interactable() const { return interactable; }
  void SetInteractable(bool value);
  // Whether fingers can use it now. A CanvasGroup above can prevent that, too.
  bool TakesInput() const;
  Look GetLook() const { return look; }

  // The graphic that changes with the look; by default the one on the same object.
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
  void OnLateFrame() override;  // notices if a CanvasGroup locks or unlocks it

  // Runs at each change of the look, or of a TextInput's focus.
  virtual void ShowLook(Look newLook);

 private:
  // How the target looks. Its own colour is multiplied by `tint`. Without `sprite`, it keeps its own sprite.
  struct Style {
    Color tint;
    SpriteHandle sprite;
    void Describe(Fields& field);
  };
  // A value of the target that the look replaces for a while. If other code sets it in between, that becomes
  // the target's own.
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
  std::uint64_t lockRevision = 0;  // CanvasGroup::LockRevision in the last frame
  Replaced<Color> color;
  Replaced<SpriteHandle> sprite;
};

}  // namespace Engine
