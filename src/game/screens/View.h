#pragma once

#include <string>

#include "game/model/IGameMediator.h"
#include "scene/Component.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI {

// The base of a screen's parts. TheGame() has all that they can show, and Texts() the words for it:
//
//   void StageCounter::OnStart() {
//     TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
//     UpdateView();
//   }
//   void StageCounter::UpdateView() { stage->SetText(Texts().Get("STAGE")); }
//
// When the language changes, UpdateView is called again for each view that has used Texts(). Fixed texts need
// no code: in the template, a LocalizationController stands beside the text. A SoundHandler beside a button
// gives it its sound.
template <class Base>
class ViewOf : public Base {
 public:
  ViewOf() {
    Localization::OnLocalizeEvent().Add(*this, [this] {
      if (hasTexts) UpdateView();
    });
  }

 protected:
  using Localization = GameCore::Features::Localization::LocalizationFeature;
  using Modificator = GameCore::Features::Localization::Modificator;

  // Shows everything as it is now.
  virtual void UpdateView() {}

  const Localization& Texts() const {
    hasTexts = true;
    return GameCore::Features::Localization::TheTexts();
  }
  std::string InCapitals(const std::string& key) const { return Texts().Get(key, Modificator::ToUpper); }

 private:
  mutable bool hasTexts = false;
};

using View = ViewOf<Engine::Component>;

}  // namespace Quenvale::Emberfield::UI
