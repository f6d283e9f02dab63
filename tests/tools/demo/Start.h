#pragma once

#include "frame/Task.h"
#include "tools/services/InstallerConfig.h"

namespace PostOffice {

// Runs the enabled installers in their order. All finish a step before the next step begins. Throws if one of
// them fails.
Engine::Task<> RunInstallers(const ToolsCollection::InstallerConfig& config);

// Starts the post office, a small program that is built from the tools alone, up to its first screen.
Engine::Task<> Start();

}  // namespace PostOffice
