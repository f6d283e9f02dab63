#include "clans/ui/widgets/ClanPlateDataFoldController.h"

#include <algorithm>

#include "motion/Motion.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ClanPlateDataFoldController> clanPlateDataFoldControllerType;

}  // namespace

void ClanPlateDataFoldController::MoveToOrigin(float origin) {
  Engine::StopMotions(*this);
  auto& rect = Object().Rect();
  rect.SetAnchoredPosition(start + Engine::Vector2{std::clamp(origin, 0.0f, 1.0f) * rect.Size().x, 0});
}

void ClanPlateDataFoldController::ResetToStart() {
  constexpr float kTime = 0.2f;
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().MoveAnchored(Object(), start, kTime);
}

}  // namespace Quenvale::Clans
