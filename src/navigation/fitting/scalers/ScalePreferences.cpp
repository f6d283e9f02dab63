#include "navigation/fitting/scalers/ScalePreferences.h"

#include "application/Application.h"
#include "pictures/Screen.h"
#include "scene/ComponentType.h"

namespace Quenvale::GameCore::Scaling {
namespace {

// Created before the components that copy the value.
const Engine::ComponentType<ScalePreferences> scalePreferencesType(-960);

struct SharedMatch {
  float value = 0;
};

}  // namespace

float ScalePreferences::MatchWidthOrHeight() {
  return Engine::The<SharedMatch>().value;
}

void ScalePreferences::SetMatchWidthOrHeight(float match) {
  Engine::The<SharedMatch>().value = match;
}

void ScalePreferences::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, switchRatio, simpleCompare, pref, lessMatchValue, greaterMatchValue);
}

void ScalePreferences::OnCreated() {
  const Engine::Vector2 screen = Engine::The<Engine::Screen>().Size();
  const float threshold = simpleCompare ? pref.y / pref.x : switchRatio;
  SetMatchWidthOrHeight(screen.y / screen.x > threshold ? lessMatchValue : greaterMatchValue);
}

}  // namespace Quenvale::GameCore::Scaling
