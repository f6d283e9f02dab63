#pragma once

#include <string>

#include "canvas/CanvasGroup.h"
#include "frame/Task.h"
#include "scene/Component.h"

namespace Emberfield::Services::Router {

// A view that covers the game while something takes time. What it shows is up to its template.
class LoadingScreenContainer : public Engine::Component {
 public:
  const std::string& Key() const { return key; }  // the id of its LoadingScreenData

  virtual Engine::Task<> Init() { co_return; }  // before the router fades it in
  Engine::Task<> Fade(float finalAlpha) { return Fade(finalAlpha, fadeDuration); }
  Engine::Task<> Fade(float finalAlpha, float duration);

  void Describe(Engine::Fields& field) override;

 private:
  std::string key;
  float fadeDuration = 0.8f;
  Engine::Ref<Engine::CanvasGroup> canvasGroup;
};

}  // namespace Emberfield::Services::Router
