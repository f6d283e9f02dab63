#include "clans/ui/stickers/StickerPanelButtons.h"

#include <utility>

#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<NewStickerIconController> newStickerIconControllerType;
const Engine::ComponentType<StickerPanelSlidingButtonController> stickerPanelSlidingButtonControllerType;

}  // namespace

void NewStickerIconController::OnCreated() {
  fade->SetAlpha(0);
  fade->SetCatchesInput(false);
}

void NewStickerIconController::Animate(bool open) {
  if (std::exchange(isOpen, open) == open) return;
  fade->SetCatchesInput(open);
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .MoveAnchored(Object(), {open ? openedPos : closedPos, Object().Rect().AnchoredPosition().y},
                    transitionTime)
      .Together()
      .Fade(*fade, open ? 1 : 0, transitionTime);
}

void StickerPanelSlidingButtonController::OnCreated() {
  Object().Rect().SetHeight(closedHeight);
}

void StickerPanelSlidingButtonController::DoAnimation(float height) {
  Engine::StopMotions(*this);
  Engine::Animate(*this).InRealTime().Resize(Object(), {Object().Rect().SizeDelta().x, height},
                                             transitionTime);
}

}  // namespace Quenvale::Clans
