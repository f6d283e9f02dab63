#include "monetisation/games/views/GameButton.h"

#include "core/catalogs/ApplicationSettings.h"
#include "core/host/QVGC.h"
#include "libs/ui/ScreenOrientationExtensions.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Settings::Games {
namespace {

const Engine::ComponentType<GameButton> gameButtonType;

}  // namespace

void GameButton::Describe(Engine::Fields& field) {
  BaseGameButton::Describe(field);
  ENGINE_FIELDS(field, placeholderTextContainer, useOrientationSize, portraitIconSize, landscapeIconSize,
                buttonRect);
}

void GameButton::OnCreated() {
  BaseGameButton::OnCreated();
  if (!useOrientationSize) return;
  const auto orientation = QVGC::AppSettings()->Screen().targetOrientation;
  const float size =
      ScreenOrientationExtensions::IsPortrait(orientation) ? portraitIconSize : landscapeIconSize;
  buttonRect->Rect().SetSize({size, size});
}

std::string GameButton::BeautifyName(const std::string& rawName) const {
  return Engine::ToUpper(BaseGameButton::BeautifyName(rawName));
}

void GameButton::EnableImagePlaceholder(bool enableButton) {
  BaseGameButton::EnableImagePlaceholder(enableButton);
  if (placeholderTextContainer) placeholderTextContainer->SetActive(!enableButton);
}

}  // namespace Quenvale::GameCore::Features::Settings::Games
