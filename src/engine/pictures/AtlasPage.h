#pragma once

#include <filesystem>

#include "pictures/Surface.h"

namespace Engine {

// Reads a page of an atlas, "NAME.pixels"; workshop/assets/Picture.h has the format. Errors name the file.
Surface ReadAtlasPage(const std::filesystem::path& file);
// Looks only at the beginning of the file.
Vector2 ReadAtlasPageSize(const std::filesystem::path& file);

}  // namespace Engine
