#pragma once

#include <filesystem>
#include <map>
#include <string>

namespace Workshop {

// Writes a ZIP archive of these files, by their names in it. The same files always give the same archive,
// since the game unpacks it again when it changes.
void PackBundle(const std::map<std::string, std::filesystem::path>& files, const std::filesystem::path& zip);

}  // namespace Workshop
