#include "tools/services/InstallerConfig.h"

namespace ToolsCollection {
namespace {

const Engine::SettingsType<InstallerConfig> installerConfigType;

}  // namespace
}  // namespace ToolsCollection
