/*
 * Tells the drop system where icons should land, and keeps the receiver's entry in that system in
 * step with enabling and disabling.
 */
#include "core/drops/DropItemReceiver.h"

#include "canvas/ScreenPoints.h"
#include "core/drops/DropItemSystemFeature.h"

namespace Quenvale::GameCore::DropItems {

// Launch asks for this once per drop, so icons in flight don't follow a receiver that moves.
Engine::Vector2 DropItemReceiver::DropPosition() const {
  const Engine::Vector2 place = Object().GetTransform().Position().Flat();
  return targetCamera ? targetCamera->ToScreen(place) : Engine::WorldToScreen(Object(), place);
}

void DropItemReceiver::OnCreated() {
  system = DropItemSystemFeature::ActiveSystem();
}

void DropItemReceiver::OnEnabled() {
  if (registered || !autoregister || !system) return;
  system->RegisterReceiver(*this);
  registered = true;
}

void DropItemReceiver::OnDisabled() {
  // By default a disabled receiver stays registered and keeps its place in the search order.
  if (!registered || !unregisterOnDisable) return;
  if (system) system->UnregisterReceiver(*this);
  registered = false;
}

void DropItemReceiver::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, unregisterOnDisable, autoregister, targetCamera);
}

}  // namespace Quenvale::GameCore::DropItems
