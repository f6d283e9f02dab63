#pragma once

#include <string>

#include "game/screens/View.h"

namespace Quenvale::Emberfield::Model {
class AchievementViewConfig;
class ColorViewConfig;
class CurrenciesViewConfig;
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI {

// A row of a screen. Init sets the pointers below; call it at most once.
class BaseItem : public View {
 public:
  virtual void Init();

  // The text key for the name of what the row offers. If the advice against a boss names it, the list opens
  // at this row.
  virtual std::string NameKey() const { return {}; }

  // When the list opens, it scrolls to a row for which one of these is true, in this order.
  virtual bool IsAdvised() const { return false; }       // the game advises it
  virtual bool IsNew() const { return false; }           // the player doesn't have it, but can buy it
  virtual bool WaitsForPlayer() const { return false; }  // a badge calls the player to it
  virtual bool IsNextGoal() const { return false; }      // the player saves for it

 protected:
  const Model::ColorViewConfig* colorViewConfig = nullptr;
  const Model::CurrenciesViewConfig* currenciesViewConfig = nullptr;
  const Model::AchievementViewConfig* achievementViewConfig = nullptr;
};

}  // namespace Quenvale::Emberfield::UI
