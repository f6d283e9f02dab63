#pragma once

#include "frame/Task.h"

namespace CustomEditor::Models::ResourceUtils {

// Frees what nothing refers to any more, a moment later: what closes now may open again at once.
Engine::Task<> UnloadUnusedAssets();

}  // namespace CustomEditor::Models::ResourceUtils
