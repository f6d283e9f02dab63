#include "game/screens/battle/ChargeCounterPoint.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<ChargeCounterPoint> chargeCounterPointType;

}  // namespace
}  // namespace Quenvale::Emberfield::UI::Battle
