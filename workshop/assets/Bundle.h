#pragma once

#include <filesystem>
#include <map>
#include <string>

namespace Workshop {

// Writes an archive of these files, by their names in it. It is always the same for the same files, since
// players unpack it anew when it changes.
void PackBundle(const std::map<std::string, std::filesystem::path>& files, const std::filesystem::path& zip);

}  // namespace Workshop
