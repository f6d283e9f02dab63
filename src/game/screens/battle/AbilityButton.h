#pragma once

#include "game/input/InputHandler.h"
#include "game/model/TimerData.h"
#include "game/model/configuration/SkillType.h"
#include "game/screens/shell/TimerView.h"
#include "scene/SceneObject.h"
#include "widgets/Image.h"

namespace Quenvale::Emberfield::UI::Battle {

// Fires one skill. Then it shows how long the skill runs and how long it cools down, and can't be pressed
// until both times are over.
class AbilityButton final : public Engine::Component {
 public:
  Engine::Event<Model::SkillType> Clicked;

  void Init();
  Model::SkillType Type() const { return type; }

  // These functions ignore other skills.
  void UpdateView(Model::TimerData timerData);
  void StartAbilityTimer(Model::SkillType skill);
  void StartCooldownTimer(Model::SkillType skill);
  void HideTimer(Model::SkillType skill);

  void Describe(Engine::Fields& field) override;

 private:
  void StartTimer(bool isCooldown);
  void SetReady(bool isReady);

  Model::SkillType type{};
  Engine::Ref<InputHandler> button;
  Engine::Ref<Engine::Image> timerBg;
  Engine::Ref<TimerView> timer;
  Engine::Ref<Engine::Text> timerText;
  Engine::Ref<Engine::SceneObject> skillActiveGlow;
  Engine::Color cooldownColor;
  Engine::Color skillActiveColor;
  Engine::Color cooldownTimerColor;
  Engine::Color skillActiveTimerColor;
};

}  // namespace Quenvale::Emberfield::UI::Battle
