#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// A circle that spins while something loads: the image on the same object. It comes and goes in whole turns;
// of the wishes that come meanwhile, the last one counts.
class CircleLoader final : public Engine::Component {
 public:
  enum class LoaderState { Hided, Showing, Showed, Hiding };

  Engine::Event<> OnShow;
  Engine::Event<> OnHide;

  void Show();
  void Hide();
  LoaderState State() const { return state; }
  bool IsWork() const { return state != LoaderState::Hided; }

  // At once, whatever it is doing.
  void StartShow();
  void StartHide();

 private:
  void Spin();
  void EndTurn();
  void EndHide();
  Engine::Image& Image();

  Engine::Ref<Engine::Image> image;  // from the first use on
  LoaderState state = LoaderState::Hided;
  bool isWanted = false;
};
ENGINE_NAMES(CircleLoader::LoaderState, Hided, Showing, Showed, Hiding)

}  // namespace Quenvale::GameCore::Views
