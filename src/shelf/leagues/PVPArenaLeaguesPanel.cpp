/*
 * Creates the component type object for the leagues panel, which needs no other code here.
 */
#include "shelf/leagues/PVPArenaLeaguesPanel.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Features::PVPArena {
namespace {

const Engine::ComponentType<PVPArenaLeaguesPanel> pvpArenaLeaguesPanelType;

}  // namespace
}  // namespace Quenvale::GameCore::Features::PVPArena
