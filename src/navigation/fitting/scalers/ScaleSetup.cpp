/*
 * Hands the game-wide match value, once at creation, to whichever of the two scalers stands on the
 * same object; either may be absent.
 */
#include "navigation/fitting/scalers/ScaleSetup.h"

#include "canvas/CanvasScaler.h"
#include "navigation/fitting/scalers/OrthographicScaler.h"
#include "navigation/fitting/scalers/ScalePreferences.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Scaling {
namespace {

const Engine::ComponentType<ScaleSetup> scaleSetupType(-950);

}  // namespace

void ScaleSetup::OnCreated() {
  // Read only here, so a later SetMatchWidthOrHeight doesn't reach these scalers through this
  // component.
  const float match = ScalePreferences::MatchWidthOrHeight();
  if (const auto canvas = Object().Find<Engine::CanvasScaler>()) canvas->SetWidthOrHeight(match);
  if (const auto camera = Object().Find<OrthographicScaler>()) camera->SetMatchWidthOrHeight(match);
  Engine::Destroy(*this);
}

}  // namespace Quenvale::GameCore::Scaling
