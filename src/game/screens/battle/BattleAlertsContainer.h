#pragma once

#include "scene/Component.h"
#include "scene/SceneObject.h"

namespace Quenvale::Emberfield::UI::Battle {

// Announces a boss.
class BattleAlertsContainer final : public Engine::Component {
 public:
  void Init();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, bossAlert); }

 private:
  void ShowBossAlert(bool isBossWave);

  Engine::Ref<Engine::SceneObject> bossAlert;
};

}  // namespace Quenvale::Emberfield::UI::Battle
