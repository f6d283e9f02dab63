#pragma once

#include <vector>

#include "canvas/CanvasGroup.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "ui/screens/panels/CorePanel.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Roulette {

// What the panels of the roulette have in common: a background, close buttons, and a content that can be
// hidden while something else is shown.
class BaseRoulettePanel : public Screens::Panels::CorePanel {
 public:
  void SetContentShown(bool shown);
  // Opens the panel with the large chests, unless this is it.
  virtual void OpenProgressPanel() {}

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  virtual const CatalogSingleSprite& Picture() const = 0;
  virtual void OnCloseButtonClicked() = 0;

 private:
  Engine::Ref<Views::CatalogSpriteView> background;
  std::vector<Engine::Ref<Engine::Button>> closeButtons;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;  // of the whole panel
};

}  // namespace Quenvale::GameCore::Features::Roulette
