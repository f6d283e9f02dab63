#pragma once

#include "game/battle/views/WorldCameraController.h"
#include "game/input/InputHandler.h"
#include "game/input/InputService.h"

namespace Quenvale::Emberfield::ECS {

// Turns clicks on the battle's tap area into taps of the battle's world. In the scene it comes after the
// EcsStartup, whose services it needs.
class TapInput final : public Engine::Component {
 public:
  Emberfield::TapHandler* TapHandler() const { return tapRegister->TapHandler(); }

  // After SetAble(false), one click is ignored, and later clicks count again.
  bool IsAble() const { return isAble; }
  void SetAble(bool able) { isAble = able; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;

 private:
  void OnButtonUp(const Engine::PointerEvent& event);

  Engine::Ref<InputHandler> tapRegister;
  Engine::Ref<WorldCameraController> worldCameraController;
  InputService* inputService = nullptr;
  bool isAble = true;
};

}  // namespace Quenvale::Emberfield::ECS
