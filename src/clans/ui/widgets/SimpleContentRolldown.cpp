#include "clans/ui/widgets/SimpleContentRolldown.h"

#include "canvas/Layout.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<SimpleContentRolldown> simpleContentRolldownType;

constexpr float kContentRollTime = 0.2f;

}  // namespace

void SimpleContentRolldown::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, contentRect, contentRootLayoutElement, contentCanvasGroup, opened);
}

void SimpleContentRolldown::ToggleRoll(bool force) {
  opened = !opened;
  Engine::StopMotions(*this);
  Engine::LayOutNow(*contentRect);
  const auto& element = *contentRootLayoutElement;
  const float whole = contentRect->Rect().Size().y;
  const float end = opened ? whole : element.MinimumHeight();
  if (force) {
    SetHeight(end, whole);
    return OnRollEnds.Raise(opened);
  }
  Engine::Animate(*this)
      .InRealTime()
      .Number(element.PreferredHeight(), end, kContentRollTime,
              [this, whole](float height) { SetHeight(height, whole); })
      .WhenDone([this] { OnRollEnds.Raise(opened); });
}

void SimpleContentRolldown::SetHeight(float height, float wholeHeight) {
  contentRootLayoutElement->SetPreferredHeight(height);
  if (contentCanvasGroup && wholeHeight > 0) contentCanvasGroup->SetAlpha(height / wholeHeight);
}

}  // namespace Quenvale::Clans
