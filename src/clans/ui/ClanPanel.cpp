#include "clans/ui/ClanPanel.h"

#include <algorithm>

#include "motion/Motion.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {

float ClanPanel::MakeRoomForKeyboard(Engine::SceneObject& content,
                                     const Engine::Ref<Engine::SceneObject>& coverable,
                                     float heightRatio) const {
  const bool isCoverable = coverable && coverable->IsActive();
  const float covered =
      Object().Rect().Size().y * heightRatio - (isCoverable ? coverable->Rect().Size().y : 0);
  const float offset = Stack()->FragmentsCount() > 0 ? 0 : std::max(0.0f, covered);
  Engine::StopMotions(content);
  Engine::Animate(content)
      .InRealTime()
      .MoveAnchored(content, {content.Rect().AnchoredPosition().x, offset}, Frame().TransitionStep())
      .With(Engine::Ease::InOutQuad);
  return offset;
}

}  // namespace Quenvale::Clans
