#include "monetisation/games/views/GameDownloadButton.h"

#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Settings::Games {
namespace {

const Engine::ComponentType<GameDownloadButton> gameDownloadButtonType;

}  // namespace

void GameDownloadButton::Describe(Engine::Fields& field) {
  BaseGameButton::Describe(field);
  ENGINE_FIELDS(field, rectTransform, layoutElement, portraitHeight, landscapeHeight);
}

void GameDownloadButton::OnCreated() {
  BaseGameButton::OnCreated();
  const auto height = static_cast<float>(InLandscapeOrientation() ? landscapeHeight : portraitHeight);
  layoutElement->SetPreferredHeight(height);
  rectTransform->Rect().SetHeight(height);
}

}  // namespace Quenvale::GameCore::Features::Settings::Games
