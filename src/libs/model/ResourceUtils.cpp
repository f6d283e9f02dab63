#include "libs/model/ResourceUtils.h"

#include "application/Application.h"
#include "frame/Wait.h"
#include "pictures/Sprite.h"

namespace CustomEditor::Models {

Engine::Task<> ResourceUtils::UnloadUnusedAssets() {
  constexpr float delay = 0.1f;
  co_await Engine::RealSeconds(delay);  // the game's own time may stand still
  Engine::The<Engine::Pictures>().ReleaseUnusedNow();
}

}  // namespace CustomEditor::Models
