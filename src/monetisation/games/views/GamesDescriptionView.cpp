#include "monetisation/games/views/GamesDescriptionView.h"

#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::QVGames {
namespace {

using Localization::LocalizationFeature;
using Localization::Modificator;

const Engine::ComponentType<GamesDescriptionView> gamesDescriptionViewType;

}  // namespace

void GamesDescriptionView::OnCreated() {
  LocalizationFeature::OnLocalizeEvent().Add(*this, &GamesDescriptionView::ShowText);
  ShowText();
}

void GamesDescriptionView::ShowText() {
  const auto modificator = toUpper ? Modificator::ToUpper : Modificator::DontModify;
  descriptionText->SetText(Localization::TheTexts().Get(GetLocalizationKey(), modificator));
}

}  // namespace Quenvale::GameCore::Features::QVGames
