#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Utils {

// The badge on a button: how much waits behind it.
class Counter final : public Engine::Component {
 public:
  Engine::Event<int> OnCountUpdate;

  // For 0, the badge has no number.
  void SetCount(bool isEnabled, int value);

  const Engine::Ref<Engine::Image>& Background() const { return background; }
  void SetBackground(Engine::Ref<Engine::Image> image) { background = std::move(image); }
  const Engine::Ref<Engine::Text>& Count() const { return count; }
  void SetCount(Engine::Ref<Engine::Text> text) { count = std::move(text); }

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> background;
  Engine::Ref<Engine::Text> count;
};

}  // namespace Quenvale::Emberfield::Utils
