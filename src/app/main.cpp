#include <malloc.h>

#include <cstdio>
#include <exception>

#include "app/CommandLine.h"
#include "app/Servers.h"
#include "app/SimulatedClock.h"
#include "application/Application.h"
#include "device/Device.h"
#include "frame/FrameLoop.h"
#include "pictures/Screen.h"
#include "scene/Scenes.h"
#include "script/Script.h"

namespace {

// Without its first scene there is no game.
Engine::Task<> OpenFirstScene() {
  try {
    co_await Engine::The<Engine::Scenes>().Load("boot");
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    Engine::The<Engine::FrameLoop>().Quit(1);
  }
}

}  // namespace

int main(int count, char** arguments) {
  using Engine::The;
  // Pictures come and go in pieces of megabytes: within the heap they would leave gaps that nobody gets back.
  mallopt(M_MMAP_THRESHOLD, 256 * 1024);
  try {
    const auto line = App::ReadCommandLine({arguments, arguments + count});
    if (!line) return 0;

    Engine::Application application(line->options);
    if (line->servePort) return App::ServeAlone(line->servePort);
    const App::SimulatedClock simulatedClock;
    The<Engine::Device>().SetApp(
        {.name = "Emberfield", .identifier = "com.quenvale.emberfield", .version = "1.0.0", .build = 1});
    App::ConnectToServer(line->server);
    The<Engine::Screen>();  // where there is no display, the program ends here and says so
    Engine::Detach(OpenFirstScene());
    Engine::Script script;
    if (!line->options.script.empty()) Engine::Detach(script.Play(line->options.script));
    The<Engine::FrameLoop>().Run();
    return The<Engine::FrameLoop>().ExitStatus();
  } catch (const std::exception& error) {
    std::fprintf(stderr, "%s\n", error.what());
    return 1;
  }
}
