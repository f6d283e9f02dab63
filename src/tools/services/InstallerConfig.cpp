#include "tools/services/InstallerConfig.h"

namespace ToolsCollection {
namespace {

const Engine::SettingsType<InstallerConfig> type;

}  // namespace
}  // namespace ToolsCollection
