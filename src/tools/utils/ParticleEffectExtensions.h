#pragma once

#include <memory>

#include "events/Stream.h"
#include "particles/ParticleSystem.h"
#include "scene/Ref.h"

namespace ToolsCollection::ParticleEffectExtensions {

// Tells from the next frame on whether the effect lives, and then each change; it ends with the effect. It is
// told as long as somebody keeps the stream.
std::shared_ptr<Engine::Stream<bool>> IsAliveAsObservable(Engine::Ref<Engine::ParticleSystem> effect);

}  // namespace ToolsCollection::ParticleEffectExtensions
