#include <algorithm>

#include "canvas/CanvasGroup.h"
#include "motion/Motion.h"
#include "scene/Component.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

// The player's picture on the button to his profile. Now and then it turns into a gear: there is something to
// change behind it.
class ProfileIconView final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, iconGroup, gearGroup, gearRect, pauseTime, gearTime, switchTime);
  }

 protected:
  void OnStart() override;

 private:
  Engine::Ref<Engine::CanvasGroup> iconGroup;
  Engine::Ref<Engine::CanvasGroup> gearGroup;
  Engine::Ref<Engine::SceneObject> gearRect;
  float pauseTime = 2;
  float gearTime = 0.4f;
  float switchTime = 0.2f;
};

const Engine::ComponentType<ProfileIconView> profileIconViewType;

void ProfileIconView::OnStart() {
  gearTime = std::min(gearTime, pauseTime);
  switchTime = std::min(switchTime, pauseTime);
  iconGroup->SetAlpha(1);
  gearGroup->SetAlpha(0);
  const auto turnTo = [this](float degrees) { gearRect->GetTransform().SetLocalRotation({0, 0, degrees}); };
  Engine::Animate(*this)
      .InRealTime()
      .Pause(pauseTime)
      .Fade(*iconGroup, 0, switchTime)
      .Together()
      .Fade(*gearGroup, 1, switchTime)
      .Together()
      .Number(0, -90, gearTime, turnTo)
      .With(Engine::Ease::OutBack)
      .Pause(pauseTime)
      .Fade(*iconGroup, 1, switchTime)
      .Together()
      .Fade(*gearGroup, 0, switchTime)
      .Repeat(Engine::Motion::kEndless);
}

}  // namespace
}  // namespace Quenvale::Clans
