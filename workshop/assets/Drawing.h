#pragma once

#include <filesystem>

namespace Workshop {

// Draws an SVG file with `scale` pixels a unit, in the colours that the stylesheet names.
void RenderDrawing(const std::filesystem::path& drawing, const std::filesystem::path& stylesheet, int scale,
                   const std::filesystem::path& png);

}  // namespace Workshop
