#pragma once

#include <string>

#include "server/Request.h"

namespace Quenvale::HomeServer {

// What clan mates have given to that request by now.
double CollectedFor(const Request& request, const std::string& requestId);

}  // namespace Quenvale::HomeServer
