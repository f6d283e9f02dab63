#pragma once

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"

// After fading out, a group is inactive and takes no input.
namespace Quenvale::GameCore::Features::Screens::GroupFading {

inline constexpr float kFadeTime = 0.2f;
// Seconds in which a press may still be meant for what was on the screen before.
inline constexpr float kSettleTime = 0.15f;

void FadeIn(Engine::CanvasGroup& group, Block<> onShown = {}, float seconds = kFadeTime);
void ShowAtOnce(Engine::CanvasGroup& group);
void FadeOut(Engine::CanvasGroup& group, float seconds = kFadeTime);

}  // namespace Quenvale::GameCore::Features::Screens::GroupFading
