#pragma once

#include "application/Application.h"
#include "frame/FrameLoop.h"

namespace ToolsCollection::AppUtils {

inline void Quit() {
  Engine::The<Engine::FrameLoop>().Quit();
}

}  // namespace ToolsCollection::AppUtils
