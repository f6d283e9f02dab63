#include "game/screens/battle/ChargeCounterPoint.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<ChargeCounterPoint> type;

}  // namespace
}  // namespace Quenvale::Emberfield::UI::Battle
