#pragma once

#include <string>

#include "game/screens/View.h"

namespace Quenvale::Emberfield::Model {
class AchievementViewConfig;
class ColorViewConfig;
class CurrenciesViewConfig;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI {

// A row of a screen. Its screen calls Init once, when it is first shown; until then there is nothing here.
class BaseItem : public View {
 public:
  virtual void Init();

  // Of what the row offers. A boss who was too strong can make it the first that its list shows.
  virtual std::string NameKey() const { return {}; }

  // What the list shows of itself when it opens, if there is any: the first kind before the others.
  virtual bool IsAdvised() const { return false; }       // the game has told him of it
  virtual bool IsNew() const { return false; }           // he has none yet, and can
  virtual bool WaitsForPlayer() const { return false; }  // a badge calls him for it
  virtual bool IsNextGoal() const { return false; }      // he saves for it

 protected:
  const Model::ColorViewConfig* colorViewConfig = nullptr;
  const Model::CurrenciesViewConfig* currenciesViewConfig = nullptr;
  const Model::AchievementViewConfig* achievementViewConfig = nullptr;
};

}  // namespace Quenvale::Emberfield::UI
