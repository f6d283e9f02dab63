#pragma once

#include "frame/Task.h"
#include "tools/services/InstallerConfig.h"

namespace PostOffice {

// The enabled ones in their order; each step of all comes before the next step. Throws if one of them
// fails.
Engine::Task<> RunInstallers(const ToolsCollection::InstallerConfig& config);

// A small program that is built from the tools alone: from the first scene to the first screen.
Engine::Task<> Start();

}  // namespace PostOffice
