#pragma once

#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::Model {
class AchievementViewConfig;
}

namespace Quenvale::Emberfield::UI::Achievement {

class AchievementStar final : public Engine::Component {
 public:
  void SetActive(bool isActive, const Model::AchievementViewConfig& config);
  void TurnOnStar();

  void Describe(Engine::Fields& field) override;

 private:
  Engine::Ref<Engine::Image> star;
  Engine::OptionalRef<Engine::SceneObject> shadow;
  Engine::OptionalRef<Engine::SceneObject> inactiveStar;
};

}  // namespace Quenvale::Emberfield::UI::Achievement
