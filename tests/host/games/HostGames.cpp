// Shows both kinds of buttons for the maker's other games. The games are made up: assets/server/banners/.

#include "application/Application.h"
#include "host/HostButton.h"
#include "scene/Scenes.h"
#include "scene/Template.h"
#include "widgets/Button.h"

namespace Host {
namespace {

const HostButton open("Other games", "Show games", [] {
  Engine::SceneObject& canvas = *Engine::The<Engine::Scenes>().FindPath("Canvas");
  Engine::SceneObject& page = Engine::Template("host/games/Games").Create(canvas);
  page.GetPath("CloseButton").Get<Engine::Button>().Clicked.Add(page, [&page] { Engine::Destroy(page); });
});

}  // namespace
}  // namespace Host
