#include "retention/leagues/PVPArenaLeaguesPanel.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::PVPArena {
namespace {

const Engine::ComponentType<PVPArenaLeaguesPanel> type;

}  // namespace
}  // namespace Quenvale::GameCore::Features::PVPArena
