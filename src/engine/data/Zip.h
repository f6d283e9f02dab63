#pragma once

#include <cstddef>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Thrown if an archive can't be read or packed, or holds something forbidden.
class ZipError : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// An archive to read. The password only matters for entries that need one.
class ZipArchive {
 public:
  struct Entry {
    std::string name;
    std::uint64_t size;
    bool isFolder;
  };

  // Limits for unpacking: even a small archive could fill the memory and the disk. Sizes are in bytes.
  static constexpr std::size_t kLargestEntry = 64 << 20;
  static constexpr std::size_t kLargestFolder = 256 << 20;
  static constexpr std::size_t kMostFiles = 4'000;

  static ZipArchive OpenFile(const std::filesystem::path& path, const std::string& password = {});
  static ZipArchive FromBytes(std::string bytes, const std::string& password = {});
  ~ZipArchive();
  ZipArchive(ZipArchive&&) noexcept;
  ZipArchive& operator=(ZipArchive&&) noexcept;

  // In the order of the archive.
  const std::vector<Entry>& Entries() const { return entries; }
  std::string Read(std::string_view name, std::size_t largest = kLargestEntry) const;

  // Writes all files to the folder. Throws before anything is written if there are too many files, or if an
  // entry is a link or would land outside the folder. Throws in the middle if the files become too large.
  void Unpack(const std::filesystem::path& folder, std::size_t largest = kLargestFolder) const;

 private:
  struct Opened;
  explicit ZipArchive(std::unique_ptr<Opened> opened);
  std::string ReadAt(std::size_t index, std::size_t largest) const;
  bool IsLink(std::size_t index) const;

  std::unique_ptr<Opened> opened;
  std::vector<Entry> entries;
};

struct ZipFile {
  std::string name;  // with "/" between folders
  std::string bytes;
};

// The same files always give the same bytes.
std::string PackZip(const std::vector<ZipFile>& files);

}  // namespace Engine
