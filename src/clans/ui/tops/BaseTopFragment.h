#pragma once

#include <vector>

#include "events/Event.h"
#include "scene/Component.h"
#include "ui/fragments/Fragment.h"
#include "ui/widgets/CircleLoader.h"
#include "widgets/Toggle.h"

namespace Quenvale::Clans::BaseTop {

// A row of toggles, one for each top of a page.
class TopSwitchController final : public Engine::Component {
 public:
  Engine::Event<int> OnTopSwitched;

  int Index() const { return index; }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, toggleList); }

 protected:
  void OnCreated() override;

 private:
  std::vector<Engine::Ref<Engine::Toggle>> toggleList;
  int index = 0;
};

// A page with several tops, between which the player switches. Derived classes load and show the tops.
class BaseTopFragment : public GameCore::Features::Screens::Fragments::Fragment {
 public:
  bool IsCircleLoaderWork() const { return circleLoader->IsWork(); }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, topSwitchController, circleLoader); }

 protected:
  void OnStart() final;

  BaseTop::TopSwitchController& TopSwitchController() const { return *topSwitchController; }
  void ShowCircleLoader() { circleLoader->Show(); }
  void HideCircleLoader() { circleLoader->Hide(); }

  virtual void OnCircleLoaderShowed() {}  // the moment to load the next page
  // `force` is only true for the first top, which is shown when the page starts.
  virtual void SwitchTop(int index, bool force) = 0;

 private:
  Engine::Ref<BaseTop::TopSwitchController> topSwitchController;
  Engine::Ref<GameCore::Views::CircleLoader> circleLoader;
};

}  // namespace Quenvale::Clans::BaseTop
