#pragma once

#include <string>

#include "server/Request.h"

namespace Quenvale::HomeServer {

// How much clan mates have given for this request so far.
double CollectedFor(const Request& request, const std::string& requestId);

}  // namespace Quenvale::HomeServer
