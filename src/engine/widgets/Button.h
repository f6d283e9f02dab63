#pragma once

#include "events/Event.h"
#include "sound/SoundName.h"
#include "widgets/Selectable.h"

namespace Engine {

class Button : public Selectable, public PointerClickHandler {
 public:
  Event<> Clicked;

  void OnPointerClick(const PointerEvent& event) override;
  void Describe(Fields& field) override;

 private:
  SoundName sound;  // of each click
};

}  // namespace Engine
