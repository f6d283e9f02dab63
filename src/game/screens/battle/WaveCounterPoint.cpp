#include "game/screens/battle/WaveCounterPoint.h"

#include "scene/ComponentType.h"

namespace Quenvale::Emberfield::UI::Battle {
namespace {

const Engine::ComponentType<WaveCounterPoint> waveCounterPointType;

}  // namespace

void WaveCounterPoint::Show(State state) {
  current->SetActive(state == State::Current);
  completed->SetActive(state == State::Completed);
}

void WaveCounterPoint::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, current, completed);
}

}  // namespace Quenvale::Emberfield::UI::Battle
