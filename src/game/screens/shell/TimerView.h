#pragma once

#include <cstdint>

#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI {

// Shows the time that is left of something, such as a booster.
class TimerView final : public Engine::Component {
 public:
  void UpdateView(std::int64_t seconds);  // also calls Show
  void Show() { SetActive(true); }
  void Hide() { SetActive(false); }
  bool IsActive() const { return isActive; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, time); }

 private:
  void SetActive(bool active);

  Engine::Ref<Engine::Text> time;
  bool isActive = false;
};

}  // namespace Quenvale::Emberfield::UI
