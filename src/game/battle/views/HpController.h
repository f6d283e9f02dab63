#pragma once

#include "scene/Component.h"
#include "widgets/Slider.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
struct HealthSaveData;
}

namespace Quenvale::Emberfield::ECS {

// A bar with the enemy's health.
class HpController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnStart() override;
  void OnEnabled() override;
  void OnDisabled() override;

 private:
  void UpdateView(const Model::HealthSaveData& health);
  void ShowHp();

  Engine::Ref<Engine::Slider> slider;  // from 0 to 1
  Engine::Ref<Engine::Text> hpText;
  double shownHp = 0;
  bool isShown = false;  // while false, the bar stays full
};

}  // namespace Quenvale::Emberfield::ECS
