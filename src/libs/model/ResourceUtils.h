#pragma once

#include "frame/Task.h"

namespace CustomEditor::Models::ResourceUtils {

// Releases unused pictures, but only after a moment: a screen that has just closed may open again.
Engine::Task<> UnloadUnusedAssets();

}  // namespace CustomEditor::Models::ResourceUtils
