#pragma once

#include <cstdint>

#include "scene/Component.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {

// Moves the bar and the dots of the first loading screen.
class LoadScene final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnFrame() override;
  Engine::Task<> MoveDots();

  Engine::Ref<Engine::Slider> progressSlider;
  Engine::Ref<Engine::Text> loading;
  std::int32_t currentProgressValue = -1;
};

}  // namespace Quenvale::Emberfield::Model
