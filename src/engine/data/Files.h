#pragma once

#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// Files and folders. Whatever fails throws a FileError that names the path and the reason.
namespace Engine {

class FileError : public std::runtime_error {
 public:
  FileError(std::string_view action, const std::filesystem::path& path, std::string_view reason);
};

bool FileExists(const std::filesystem::path& path);
std::string ReadFile(const std::filesystem::path& path);
// None if there is no such file; one that can't be read is an error all the same.
std::optional<std::string> TryReadFile(const std::filesystem::path& path);

// For files that can be made again: an error or a power cut may leave half of one.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// For all that matters: whatever happens, the path holds the old bytes or the new ones, whole. A folder that
// somebody has removed is made again.
void ReplaceAtomically(const std::filesystem::path& path, std::string_view bytes);
// The same for a file that is replaced again and again: the new bytes go through the one path beside it, so a
// program that is killed leaves no more than that.
void ReplaceAtomically(const std::filesystem::path& path, std::string_view bytes,
                       const std::filesystem::path& beside);

// Where a file that must not be lost is kept, for whoever wants to look: "FILE.damaged1", or the next number
// that nothing has yet.
std::filesystem::path PathAside(const std::filesystem::path& path, std::string_view reason);

// Whether there was one.
bool DeleteFile(const std::filesystem::path& path);
// With all that it holds.
bool DeleteFolder(const std::filesystem::path& folder);
// With its parents; one that exists stays as it is.
void CreateFolder(const std::filesystem::path& folder);
// The paths of the files and folders right inside, by name.
std::vector<std::filesystem::path> ListFolder(const std::filesystem::path& folder);

// Where this user's saves and preferences live; made if it is missing.
std::filesystem::path DataFolder();
// For downloads under way and the like; nothing in it has to last.
std::filesystem::path TemporaryFolder();

}  // namespace Engine
