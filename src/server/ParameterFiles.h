#pragma once

#include "data/Json.h"

namespace Quenvale::HomeServer {

class Request;

// Describes the files in "files/", which replace parameter files of the game: where to load them, and digests
// by which the game checks its copies. Missing if there have never been any.
Engine::Json DescribeParameterFiles(const Request& request);

}  // namespace Quenvale::HomeServer
