#pragma once

#include <filesystem>

namespace Quenvale::HomeServer {

// The folder in which a server that runs for all keeps its database, within the data folder. The one beside
// it belongs to the game that is played alone there, with residents.
//
// Friends who have played on that one until now go on with a copy of it. Throws if it can't be made: they
// would begin anew, for ever.
std::filesystem::path SharedFolder(const std::filesystem::path& dataFolder);

}  // namespace Quenvale::HomeServer
