#pragma once

#include <string>

#include "game/model/IGameMediator.h"
#include "scene/Component.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Emberfield::UI {

// What every part of a screen stands on. TheGame() has all that it can show, and Texts() the words for it:
//
//   void StageCounter::OnStart() {
//     TheGame().BattleManager().StageChanged.Add(*this, [this](std::int32_t) { UpdateView(); });
//     UpdateView();
//   }
//   void StageCounter::UpdateView() { stage->SetText(Texts().Get("STAGE")); }
//
// A view that has asked for texts is updated by itself when the language changes. Texts that stand in a
// template need no code, but a LocalizationController beside them; buttons have their sound from a
// SoundHandler there.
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
  // As labels and buttons have it.
  std::string InCapitals(const std::string& key) const { return Texts().Get(key, Modificator::ToUpper); }

 private:
  mutable bool hasTexts = false;
};

using View = ViewOf<Engine::Component>;

}  // namespace Quenvale::Emberfield::UI
