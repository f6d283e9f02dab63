/*
 * Scales its object up and back for each icon that the receiver reports.
 */
#include "core/drops/DropReceiveScaleFx.h"

#include "scene/ComponentType.h"

namespace Quenvale::GameCore::DropItems {
namespace {

const Engine::ComponentType<DropReceiveScaleFx> dropReceiveScaleFxType;

}  // namespace

void DropReceiveScaleFx::OnStart() {
  if (!receiver) return Engine::Destroy(*this);
  // Measured before the first pulse, so every pulse returns to the resting scale and not to a
  // half-grown one.
  startScale = Object().GetTransform().LocalScale();
  receiver->OnItemDelivered.Add(*this, [this] { Pulse(); });
}

void DropReceiveScaleFx::Pulse() {
  // Icons 0.1 seconds apart arrive during a pulse of 0.2, so the running one must stop before the
  // next starts.
  Engine::StopMotions(*this);
  Engine::Animate(*this)
      .InRealTime()
      .Scale(Object(), animScale, animTime * 0.5f)
      .Scale(Object(), startScale, animTime * 0.5f);
}

void DropReceiveScaleFx::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, receiver, animScale, animTime);
}

}  // namespace Quenvale::GameCore::DropItems
