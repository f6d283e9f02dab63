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

// Where the battle takes place: every few stages the next valley slides in from the right. The two pictures
// stand side by side; only the left one is seen, which is always the first.
class BackgroundController final : public Engine::Component {
 public:
  // Of the valley that is new on that stage; BattleManager::ValleyStage says which one a run shows.
  static std::int32_t IndexOf(std::int32_t stage, const Model::BackgroundViewConfig& config);
  static std::string KeyOfName(std::int32_t stage);  // of the text that names the valley of this run's stage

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
  void EndSlide();  // both pictures are where they belong, at once

  Engine::Ref<Engine::SpriteView> spriteRendererFirst;
  Engine::Ref<Engine::SpriteView> spriteRendererSecond;
  Engine::Ref<Engine::SpriteView> seam;  // mist where two valleys meet
  Engine::Ref<ECS::WorldCameraController> camera;  // may be none
  Engine::Vector3 seenPlace;
  Engine::Vector3 waitingPlace;
  Model::Battle::BattleManager* battleManager = nullptr;
  const Model::BackgroundViewConfig* backgroundViewConfig = nullptr;
  std::int32_t currentIndex = 0;
  Engine::SpriteHandle next;  // while the last stage of this valley is fought
};

}  // namespace Quenvale::Emberfield::UI
