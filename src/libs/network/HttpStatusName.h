#pragma once

#include <string>

namespace Quenvale::GameCore::Networking {

// The standard name of an HTTP error, such as "NotFound"; its number if it has no name.
std::string HttpStatusName(int status);

}  // namespace Quenvale::GameCore::Networking
