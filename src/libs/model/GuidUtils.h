#pragma once

#include "application/Guid.h"

namespace CustomEditor::Models::GuidUtils {

inline constexpr auto& Generate = Engine::NewGuidDigits;

}  // namespace CustomEditor::Models::GuidUtils
