#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// A circle that spins while something loads: the image on the same object. It comes and goes in whole turns,
// so a wish that comes meanwhile waits for the end of the present one.
class CircleLoader final : public Engine::Component {
 public:
  enum class LoaderState { Hided, Showing, Showed, Hiding };

  Engine::Event<> OnShow;
  Engine::Event<> OnHide;

  void Show();
  void Hide();
  void StartShow();
  void StartHide();

  LoaderState State() const { return state; }
  bool IsWork() const { return state != LoaderState::Hided; }

 private:
  Engine::Image& Image();
  void Spin();
  void EndTurn();
  void EndHide();

  Engine::Ref<Engine::Image> image;  // from the first use on
  LoaderState state = LoaderState::Hided;
  bool waitForShowing = false;
  bool waitForHiding = false;
};
ENGINE_NAMES(CircleLoader::LoaderState, Hided, Showing, Showed, Hiding)

}  // namespace Quenvale::GameCore::Views
