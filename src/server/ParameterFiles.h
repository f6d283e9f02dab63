#pragma once

#include "data/Json.h"

namespace Quenvale::HomeServer {

class Request;

// Parameter files that take the place of those built into the game: all that lies in "files/". This tells the
// game where they are, and by what it finds out whether its own are still whole. Missing as long as there
// never were any.
Engine::Json DescribeParameterFiles(const Request& request);

}  // namespace Quenvale::HomeServer
