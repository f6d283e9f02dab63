#pragma once

#include "canvas/CanvasGroup.h"
#include "core/results/Callbacks.h"

// How layers, controls and overlays come and go. What is faded out is switched off, and takes no input.
namespace Quenvale::GameCore::Features::Screens::GroupFading {

inline constexpr float kFadeTime = 0.2f;
// How much later than what came before a press may still be meant for that.
inline constexpr float kSettleTime = 0.15f;

void FadeIn(Engine::CanvasGroup& group, Block<> onShown = {}, float seconds = kFadeTime);
void ShowAtOnce(Engine::CanvasGroup& group);
void FadeOut(Engine::CanvasGroup& group, float seconds = kFadeTime);

}  // namespace Quenvale::GameCore::Features::Screens::GroupFading
