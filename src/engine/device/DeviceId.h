#pragma once

#include <filesystem>
#include <string>

namespace Engine {

// The id kept in this file: 32 hexadecimal digits, made and written when there is none. Without a file name,
// or where it can't be written, the id is a new one each time.
std::string KeptDeviceId(const std::filesystem::path& file);

}  // namespace Engine
