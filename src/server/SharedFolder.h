#pragma once

#include <filesystem>

namespace Quenvale::HomeServer {

// The folder for the database of a server that several players share. The data folder's own database belongs
// to the game that is played alone here, with residents.
//
// Friends who have played on that one until now go on with a copy of it. Throws if it can't be made:
// otherwise they would lose everything.
std::filesystem::path SharedFolder(const std::filesystem::path& dataFolder);

}  // namespace Quenvale::HomeServer
