#pragma once

#include <cstdint>
#include <string>

#include "game/battle/views/WorldCameraController.h"
#include "pictures/SpriteView.h"

namespace Quenvale::Emberfield::Model {
class BackgroundViewConfig;
namespace Battle {
class BattleManager;
}
}  // namespace Quenvale::Emberfield::Model

namespace Quenvale::Emberfield::UI {

// Shows the valley of the battle. Every few stages, the next valley slides in from the right.
// `spriteRendererFirst` is the picture of the present valley.
class BackgroundController final : public Engine::Component {
 public:
  // `stage` comes from BattleManager::ValleyStage: each run has its own order of valleys.
  static std::int32_t IndexOf(std::int32_t stage, const Model::BackgroundViewConfig& config);
  static std::string KeyOfName(std::int32_t stage);  // text key for the valley's name at a stage of this run

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;

 private:
  void OnFrame() override;
  std::int32_t IndexNow() const;
  void ChangeStage();
  Engine::Task<> SetBackground(Engine::Ref<Engine::SpriteView> renderer, std::int32_t index);
  void ReadNextAhead();
  void SlideBackground();
  void EndSlide();  // puts both pictures in their places at once

  Engine::Ref<Engine::SpriteView> spriteRendererFirst;
  Engine::Ref<Engine::SpriteView> spriteRendererSecond;
  Engine::Ref<Engine::SpriteView> seam;            // mist where two valleys meet
  Engine::Ref<ECS::WorldCameraController> camera;  // may be null
  Engine::Vector3 seenPlace;
  Engine::Vector3 waitingPlace;
  Model::Battle::BattleManager* battleManager = nullptr;
  const Model::BackgroundViewConfig* backgroundViewConfig = nullptr;
  std::int32_t currentIndex = 0;
  Engine::SpriteHandle next;  // the next valley, read during the last stage of this one
};

}  // namespace Quenvale::Emberfield::UI
