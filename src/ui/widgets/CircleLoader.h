#pragma once

#include "events/Event.h"
#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Views {

// Spins the image on the same object while something loads. While the image appears or disappears, Show and
// Hide wait; the last call counts.
class CircleLoader final : public Engine::Component {
 public:
  enum class LoaderState { Hided, Showing, Showed, Hiding };

  Engine::Event<> OnShow;
  Engine::Event<> OnHide;

  void Show();
  void Hide();
  LoaderState State() const { return state; }
  bool IsWork() const { return state != LoaderState::Hided; }

  // These two never wait.
  void StartShow();
  void StartHide();

 private:
  void Spin();
  void EndTurn();
  void EndHide();
  Engine::Image& Image();

  Engine::Ref<Engine::Image> image;  // null before its first use
  LoaderState state = LoaderState::Hided;
  bool isWanted = false;
};
ENGINE_NAMES(CircleLoader::LoaderState, Hided, Showing, Showed, Hiding)

}  // namespace Quenvale::GameCore::Views
