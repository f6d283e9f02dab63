#pragma once

#include <filesystem>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

// Files and folders. Failed reads, writes and deletions throw a FileError with path and reason.
namespace Engine {

class FileError : public std::runtime_error {
 public:
  FileError(std::string_view action, const std::filesystem::path& path, std::string_view reason);
};

bool FileExists(const std::filesystem::path& path);
std::string ReadFile(const std::filesystem::path& path);
// Empty if there is no such file; throws if it exists but can't be read.
std::optional<std::string> TryReadFile(const std::filesystem::path& path);

// Only for files that can be made again: an error or a power cut may leave half a file.
void WriteFile(const std::filesystem::path& path, std::string_view bytes);
// For files that matter: after an error or a power cut, the file has either all its old bytes or all new
// ones. Creates the folder if it is missing.
void ReplaceAtomically(const std::filesystem::path& path, std::string_view bytes);
// Writes to `beside` first, not to a new random path. So a program that is killed again and again leaves only
// one unfinished file.
void ReplaceAtomically(const std::filesystem::path& path, std::string_view bytes,
                       const std::filesystem::path& beside);

// A free path for putting aside a file that must not be lost: "FILE.damaged1" for the reason "damaged", or
// "FILE.damaged2" if that exists.
std::filesystem::path PathAside(const std::filesystem::path& path, std::string_view reason);

// Returns whether it existed.
bool DeleteFile(const std::filesystem::path& path);
// Deletes its content, too. Returns whether it existed.
bool DeleteFolder(const std::filesystem::path& folder);
// Creates missing parents, too. Does nothing if it exists.
void CreateFolder(const std::filesystem::path& folder);
// The files and folders directly in `folder`, sorted by name.
std::vector<std::filesystem::path> ListFolder(const std::filesystem::path& folder);

// Holds this user's saves and preferences. Created if it is missing.
std::filesystem::path DataFolder();
// For unfinished downloads and other files that needn't last.
std::filesystem::path TemporaryFolder();

}  // namespace Engine
