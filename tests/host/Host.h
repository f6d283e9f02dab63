#pragma once

#include <filesystem>

#include "app/CommandLine.h"

namespace Host {

// One run of the host, from the first frame to the last; gives the program's exit status. The assets are
// those of the game and of the host, as the build left them; a screen that lies on its side also gets those
// in the host's folder "wide".
int Play(App::CommandLine line, const std::filesystem::path& gameAssets,
         const std::filesystem::path& hostAssets);

}  // namespace Host
