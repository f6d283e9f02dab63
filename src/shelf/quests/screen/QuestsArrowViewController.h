#pragma once

#include <memory>
#include <vector>

#include "canvas/CanvasGroup.h"
#include "input/PointerEvents.h"
#include "motion/Motion.h"
#include "shelf/quests/model/IQuestBlock.h"
#include "widgets/Button.h"

namespace Quenvale::GameCore::Features::Quests {

// A panel that slides up from below: by a tap on its arrow, by dragging, and by itself for a moment when
// there is something to see.
class QuestsArrowViewController final : public Engine::Component,
                                        public Engine::BeginDragHandler,
                                        public Engine::DragHandler,
                                        public Engine::EndDragHandler {
 public:
  // Opens the panel for a while, or for as long as the chest can be taken.
  void StartShowAnimation(const std::shared_ptr<IQuestBlockChest>& chest);
  void StartHideAnimation();
  void StartHideAnimationWithDelay(const std::shared_ptr<IQuestBlockChest>& chest);
  void ResetAnimation();  // closes the panel at once

  void OnBeginDrag(const Engine::PointerEvent& event) override;
  void OnDrag(const Engine::PointerEvent& event) override;
  void OnEndDrag(const Engine::PointerEvent& event) override;

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void SetOpened(bool opened);
  void CloseLater(const std::shared_ptr<IQuestBlockChest>& chest);
  void StopAnimations();
  void ShowPart(float share);  // from 0, closed, to 1
  void Draw();
  float PointerHeight(const Engine::PointerEvent& event) const;

  Engine::Ref<Engine::Button> actionButton;
  Engine::Ref<Engine::Graphic> upArrowGraphic;
  Engine::Ref<Engine::Graphic> downArrowGraphic;
  Engine::Ref<Engine::SceneObject> upArrowContainer;
  Engine::Ref<Engine::SceneObject> downArrowContainer;
  float animationTime = 1;
  float waitTime = 3;
  Engine::Pace animationEase;
  Engine::Ref<Engine::SceneObject> viewPort;  // in which drags are measured
  Engine::Ref<Engine::SceneObject> movableRect;
  std::vector<Engine::Ref<Engine::Graphic>> graphicsFade;
  Engine::Ref<Engine::CanvasGroup> contentFade;

  bool chestRectOpened = false;
  Engine::Motion moveTween;
  Engine::Motion closing;
  float dragStartPos = 0;
  float dragStartRectPos = 0;
  float dragDeltaPos = 0;
};

}  // namespace Quenvale::GameCore::Features::Quests
