#pragma once

#include <cstdint>
#include <optional>

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Roulette {

// How long the season still lasts.
class RouletteTimerController final : public Engine::Component {
 public:
  Engine::Event<> SeasonFinished;  // once, even if the season was over from the start

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, timer, timerIcon); }

 private:
  void OnFrame() override;

  Engine::Ref<Engine::Text> timer;
  Engine::Ref<Engine::SceneObject> timerIcon;
  std::optional<std::int64_t> shownSeconds;
};

}  // namespace Quenvale::GameCore::Features::Roulette
