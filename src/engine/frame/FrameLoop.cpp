#include "frame/FrameLoop.h"

#include <algorithm>

#include "application/Application.h"
#include "canvas/Layout.h"
#include "data/FileWorker.h"
#include "frame/Clock.h"
#include "frame/Wait.h"
#include "motion/Motion.h"
#include "network/Network.h"
#include "scene/Scenes.h"
#include "sound/Sound.h"

namespace Engine {

void FrameLoop::Frame(double simulatedSeconds) {
  Scenes& scenes = The<Scenes>();
  Tasks& tasks = The<Tasks>();

  The<Clock>().BeginFrame(simulatedSeconds);
  The<Network>().DeliverAnswers();
  The<FileWorker>().DeliverAnswers();
  PreUpdate.Raise();
  scenes.RunStartHooks();
  RunFixedSteps();
  scenes.RunFrameHooks();
  tasks.WakeDue();
  The<Motions>().Update();
  scenes.RunStartHooks();
  scenes.RunLateFrameHooks();
  The<Layout>().Update();
  tasks.WakeEndOfFrame();
  scenes.DestroyMarked();
}

void FrameLoop::RunFixedSteps() {
  fixedStepsBehind += static_cast<double>(The<Clock>().FrameTime());
  while (fixedStepsBehind >= static_cast<double>(Clock::FixedStep)) {
    fixedStepsBehind -= static_cast<double>(Clock::FixedStep);
    The<Scenes>().RunFixedSteps();
    The<Tasks>().WakeFixedStep();
  }
}

void FrameLoop::Quit() {
  if (quitting) return;
  quitting = true;
  The<Scenes>().TellQuit();
}

void FrameLoop::SetPaused(bool newPaused) {
  if (paused == newPaused) return;
  paused = newPaused;
  if (!paused) The<Clock>().ForgetElapsed();
  The<Sound>().SetPaused(paused);
  The<Scenes>().TellPause(paused);
}

}  // namespace Engine
