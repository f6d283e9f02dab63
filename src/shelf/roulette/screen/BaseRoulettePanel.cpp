/*
 * Sets up a panel's background and close buttons; the derived class supplies the picture and the
 * reaction to a press.
 */
#include "shelf/roulette/screen/BaseRoulettePanel.h"

namespace Quenvale::GameCore::Features::Roulette {

void BaseRoulettePanel::OnCreated() {
  background->SetPicture(Picture());
  for (const auto& button : closeButtons) button->Clicked.Add(*this, [this] { OnCloseButtonClicked(); });
}

// Alpha only makes the content invisible; the other two keep it from taking presses while hidden.
void BaseRoulettePanel::SetContentShown(bool shown) {
  canvasGroup->SetAlpha(shown ? 1 : 0);
  canvasGroup->SetInteractable(shown);
  canvasGroup->SetCatchesInput(shown);
}

void BaseRoulettePanel::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, background, closeButtons, canvasGroup);
}

}  // namespace Quenvale::GameCore::Features::Roulette
