#include "monetisation/games/views/GamesContentScaler.h"

#include <algorithm>

#include "frame/Wait.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Settings::Games {
namespace {

const Engine::ComponentType<GamesContentScaler> gamesContentScalerType;

}  // namespace

Engine::Task<> GamesContentScaler::FitToWidth() {
  co_await Engine::NextFrame();  // then the layout has given the row its width
  float scale = 1;
  for (const ScaleByWidth& step : scales) {
    if (step.targetWidth < Object().Rect().Size().x) scale = std::max(scale, step.scale);
  }
  Object().GetTransform().SetLocalScale(scale);
}

}  // namespace Quenvale::GameCore::Features::Settings::Games
