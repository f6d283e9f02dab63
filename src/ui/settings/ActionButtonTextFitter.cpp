/*
 * Derives the layout width from the text's preferred width, so FitText has to run again after each
 * change of the text.
 */
#include "ui/settings/ActionButtonTextFitter.h"

#include "canvas/LayoutElement.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<ActionButtonTextFitter> actionButtonTextFitterType;

// A text 100 wide gets a width of 133.
constexpr float kRoom = 1.33f;  // times the text's own width

}  // namespace

void ActionButtonTextFitter::FitText() {
  const float width = Object().Get<Engine::Text>().SizeAlong(Engine::Axis::Horizontal).preferred;
  Object().Get<Engine::LayoutElement>().SetPreferredWidth(width * kRoom);
}

}  // namespace Quenvale::GameCore::Features::Settings
