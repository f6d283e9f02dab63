#pragma once

#include <memory>

#include "scene/Component.h"
#include "tools/models/Models.h"

namespace ToolsCollection::Router {

// Watches the back key in every frame, as long as it is on.
class BackPressBehaviour final : public Engine::Component {
 public:
  IObservable& OnBackPress() { return onBackPress; }
  bool IsOn() const { return state; }
  void SetActive(bool newState) { state = newState; }

 private:
  void OnFrame() override;

  Subject onBackPress;
  bool state = false;
};

class IBackPressModule {
 public:
  virtual ~IBackPressModule() = default;
  // Off until the application switches it on.
  virtual void SetActive(bool state) = 0;
};

class BackPressModule final : public IBackPressModule {
 public:
  BackPressModule();

  IObservable& OnBackPress() { return eventBehaviour->OnBackPress(); }
  bool IsOn() const { return eventBehaviour && eventBehaviour->IsOn(); }
  void SetActive(bool state) override;
  void Dispose();

  // Ignores the back key while somebody holds a returned pointer, then restores the former state.
  std::shared_ptr<void> Pause();

 private:
  Engine::Ref<BackPressBehaviour> eventBehaviour;
  std::weak_ptr<void> pause;
};

}  // namespace ToolsCollection::Router
