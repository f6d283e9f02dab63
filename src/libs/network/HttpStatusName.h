#pragma once

#include <string>

namespace Quenvale::GameCore::Networking {

// The standard name of a status that is no success, like "NotFound"; its number if it has none.
std::string HttpStatusName(int status);

}  // namespace Quenvale::GameCore::Networking
