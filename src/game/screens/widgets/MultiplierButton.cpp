#include "game/screens/widgets/MultiplierButton.h"

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield {
namespace {

namespace Localization = GameCore::Features::Localization;

const Engine::ComponentType<MultiplierButton> type;

}  // namespace

void MultiplierButton::Init(Model::IGameMediator& gameMediator) {
  button->SoundHandler().Init(gameMediator, false);
  clicks.Remove();
  clicks = button->Clicked().Add(*this, [this](auto&) { Advance(); });
  ShowLabel();
}

void MultiplierButton::Advance() {
  levelMultiplierIndex = (levelMultiplierIndex + 1) % kLevelMultipliers.size();
  MultiplierChanged.Raise(CurrentMultiplier());
  ShowLabel();
}

void MultiplierButton::ShowLabel() {
  const auto* localization = GameCore::QVGC::Features()->FindFeature<Localization::LocalizationFeature>();
  const auto translated = [&](const char* key) {
    return localization->Get(key, Localization::Modificator::ToUpper);
  };
  const std::string levels =
      CurrentMultiplier() == kMax ? translated("MAX") : 'x' + std::to_string(CurrentMultiplier());
  text->SetText(translated("ADD") + ' ' + levels);
}

void MultiplierButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, text);
}

}  // namespace Quenvale::Emberfield
