#include "game/battle/flyingbonus/ITutorialEpisode.h"

#include "application/Application.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::ECS {

std::optional<std::int32_t> FindTutorialEpisode() {
  const auto tutorial = Engine::The<Engine::Scenes>().FindFirst<ITutorialEpisode>();
  return tutorial ? tutorial->EpisodeIndex() : std::nullopt;
}

}  // namespace Quenvale::Emberfield::ECS
