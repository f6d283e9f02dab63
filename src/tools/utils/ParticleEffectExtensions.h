#pragma once

#include <memory>

#include "events/Stream.h"
#include "particles/ParticleSystem.h"
#include "scene/Ref.h"

namespace ToolsCollection::ParticleEffectExtensions {

// Sends whether the effect is alive, at first and at each change. The stream ends with the effect, or when
// the caller drops the pointer.
std::shared_ptr<Engine::Stream<bool>> IsAliveAsObservable(Engine::Ref<Engine::ParticleSystem> effect);

}  // namespace ToolsCollection::ParticleEffectExtensions
