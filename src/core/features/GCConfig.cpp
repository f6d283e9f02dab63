#include "core/features/GCConfig.h"

namespace Quenvale::GameCore {
namespace {

const Engine::SettingsType<GCConfig> type;

}  // namespace

void GCConfig::Describe(Engine::Fields& field) {
  field("features", records);
}

}  // namespace Quenvale::GameCore
