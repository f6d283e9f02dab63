/*
 * Lets a card hear the back key while it is enabled, and end only once. A back press runs the
 * derived class's Leave, and End destroys the object before it calls the outcome.
 */
#include "monetisation/StandInCard.h"

#include "core/host/QVGC.h"
#include "core/results/DelegateUtils.h"
#include "scene/SceneObject.h"
#include "ui/backpress/BackPressFeature.h"

namespace Quenvale::GameCore::Features {
namespace {

BackPress::BackPressFeature* FindBackKey() {
  const IFeatureStorage* features = QVGC::Features();
  return features ? features->FindFeature<BackPress::BackPressFeature>() : nullptr;
}

}  // namespace

void StandInCard::OnEnabled() {
  if (auto* backKey = FindBackKey()) backKey->AddListener(*this);
}

void StandInCard::OnDisabled() {
  if (auto* backKey = FindBackKey()) backKey->RemoveListener(*this);
}

bool StandInCard::OnBackPress() {
  Leave();
  return true;
}

void StandInCard::End(const Block<>& outcome) {
  // Later calls are ignored, so the first outcome wins.
  if (ended) return;
  ended = true;
  // Copied because `outcome` may belong to the card that is destroyed next.
  const Block<> last = outcome;
  Engine::Destroy(Object());  // first, so that the outcome can show the next card
  DelegateUtils::SafeInvoke(last);
}

}  // namespace Quenvale::GameCore::Features
