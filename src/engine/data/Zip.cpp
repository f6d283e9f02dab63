#include "data/Zip.h"

#include <fmt/format.h>
#include <sys/stat.h>
#include <zip.h>

#include <algorithm>
#include <utility>

#include "data/Files.h"

namespace Engine {
namespace {

namespace fs = std::filesystem;

constexpr zip_uint16_t kFirstDay = 0x21;  // 1980-01-01: the time of packing must not change the bytes

std::string ReasonOf(zip_error_t& error) {
  std::string reason = zip_error_strerror(&error);
  zip_error_fini(&error);
  return reason;
}

// Where the entry is unpacked. Throws if that lies outside the folder.
fs::path PlaceIn(const fs::path& folder, const std::string& name) {
  const fs::path relative(name);
  const bool leaves = std::find(relative.begin(), relative.end(), "..") != relative.end();
  if (name.empty() || relative.is_absolute() || leaves) {
    throw ZipError(fmt::format("The archive's entry \"{}\" would land outside its folder", name));
  }
  return folder / relative;
}

}  // namespace

struct ZipArchive::Opened {
  ~Opened() {
    if (archive) zip_discard(archive);
  }

  std::string bytes;  // what the archive reads from
  zip_t* archive = nullptr;
};

ZipArchive::ZipArchive(std::unique_ptr<Opened> newlyOpened) : opened(std::move(newlyOpened)) {
  const zip_int64_t count = zip_get_num_entries(opened->archive, 0);
  for (zip_int64_t index = 0; index < count; ++index) {
    zip_stat_t status;
    if (zip_stat_index(opened->archive, index, 0, &status) != 0) {
      throw ZipError(fmt::format("Zip entry {}: {}", index, zip_strerror(opened->archive)));
    }
    const std::string_view name = status.name;
    entries.push_back({std::string(name), status.size, name.ends_with('/')});
  }
}

ZipArchive::~ZipArchive() = default;
ZipArchive::ZipArchive(ZipArchive&&) noexcept = default;
ZipArchive& ZipArchive::operator=(ZipArchive&&) noexcept = default;

ZipArchive ZipArchive::OpenFile(const fs::path& path, const std::string& password) {
  return FromBytes(ReadFile(path), password);
}

ZipArchive ZipArchive::FromBytes(std::string bytes, const std::string& password) {
  // The library would take an empty text for an archive without entries.
  if (bytes.empty()) throw ZipError("No zip archive: it is empty");
  auto opened = std::make_unique<Opened>();
  opened->bytes = std::move(bytes);

  zip_error_t error;
  zip_error_init(&error);
  zip_source_t* source = zip_source_buffer_create(opened->bytes.data(), opened->bytes.size(), 0, &error);
  if (source) opened->archive = zip_open_from_source(source, ZIP_RDONLY, &error);
  if (!opened->archive) {
    if (source) zip_source_free(source);
    throw ZipError("No zip archive: " + ReasonOf(error));
  }
  if (!password.empty()) zip_set_default_password(opened->archive, password.c_str());
  return ZipArchive(std::move(opened));
}

std::string ZipArchive::Read(std::string_view name, std::size_t largest) const {
  const auto entry =
      std::find_if(entries.begin(), entries.end(), [&](const Entry& one) { return one.name == name; });
  if (entry == entries.end()) throw ZipError(fmt::format("The archive holds no \"{}\"", name));
  return ReadAt(static_cast<std::size_t>(entry - entries.begin()), largest);
}

std::string ZipArchive::ReadAt(std::size_t index, std::size_t largest) const {
  const std::string& name = entries[index].name;
  const std::unique_ptr<zip_file_t, int (*)(zip_file_t*)> file(zip_fopen_index(opened->archive, index, 0),
                                                               zip_fclose);
  if (!file) throw ZipError(fmt::format("Can't read \"{}\": {}", name, zip_strerror(opened->archive)));

  // The size that the archive states may be a lie, so what truly comes out is counted.
  std::string bytes;
  char piece[16384];
  while (true) {
    const zip_int64_t got = zip_fread(file.get(), piece, sizeof piece);
    if (got < 0) throw ZipError(fmt::format("Can't unpack \"{}\": {}", name, zip_file_strerror(file.get())));
    if (got == 0) return bytes;
    if (bytes.size() + static_cast<std::size_t>(got) > largest) {
      throw ZipError(fmt::format("\"{}\" is larger than {} bytes", name, largest));
    }
    bytes.append(piece, static_cast<std::size_t>(got));
  }
}

bool ZipArchive::IsLink(std::size_t index) const {
  zip_uint8_t system = 0;
  zip_uint32_t attributes = 0;
  if (zip_file_get_external_attributes(opened->archive, index, 0, &system, &attributes) != 0) return false;
  return system == ZIP_OPSYS_UNIX && S_ISLNK(attributes >> 16);
}

void ZipArchive::Unpack(const fs::path& folder, std::size_t largest) const {
  if (entries.size() > kMostFiles) {
    throw ZipError(fmt::format("The archive holds more than {} files", kMostFiles));
  }
  for (std::size_t index = 0; index < entries.size(); ++index) {
    PlaceIn(folder, entries[index].name);
    if (IsLink(index))
      throw ZipError(fmt::format("The archive's entry \"{}\" is a link", entries[index].name));
  }
  std::size_t left = largest;
  for (std::size_t index = 0; index < entries.size(); ++index) {
    if (entries[index].isFolder) continue;
    const fs::path place = PlaceIn(folder, entries[index].name);
    CreateFolder(place.parent_path());
    const std::string bytes = ReadAt(index, std::min(left, kLargestEntry));
    left -= bytes.size();
    WriteFile(place, bytes);
  }
}

std::string PackZip(const std::vector<ZipFile>& files) {
  using namespace std::string_literals;
  if (files.empty()) return "PK\5\6"s + std::string(18, '\0');  // the library wouldn't write an empty archive

  zip_error_t error;
  zip_error_init(&error);
  const std::unique_ptr<zip_source_t, void (*)(zip_source_t*)> target(
      zip_source_buffer_create(nullptr, 0, 0, &error), zip_source_free);
  if (!target) throw ZipError("Can't pack: " + ReasonOf(error));
  zip_source_keep(target.get());  // zip_close would free it
  zip_t* opened = zip_open_from_source(target.get(), ZIP_CREATE | ZIP_TRUNCATE, &error);
  if (!opened) {
    zip_source_free(target.get());
    throw ZipError("Can't pack: " + ReasonOf(error));
  }
  std::unique_ptr<zip_t, void (*)(zip_t*)> archive(opened, zip_discard);

  for (const ZipFile& file : files) {
    zip_source_t* bytes = zip_source_buffer(opened, file.bytes.data(), file.bytes.size(), 0);
    const zip_int64_t index = zip_file_add(opened, file.name.c_str(), bytes, ZIP_FL_ENC_UTF_8);
    if (index < 0) {
      zip_source_free(bytes);
      throw ZipError(fmt::format("Can't pack \"{}\": {}", file.name, zip_strerror(opened)));
    }
    zip_file_set_dostime(opened, zip_uint64_t(index), 0, kFirstDay, 0);
  }
  if (zip_close(opened) != 0) throw ZipError(fmt::format("Can't pack: {}", zip_strerror(opened)));
  archive.release();

  zip_stat_t status;
  if (zip_source_stat(target.get(), &status) != 0 || zip_source_open(target.get()) != 0) {
    throw ZipError("Can't read back what was packed");
  }
  std::string packed(status.size, '\0');
  const zip_int64_t length = zip_source_read(target.get(), packed.data(), packed.size());
  zip_source_close(target.get());
  if (length != zip_int64_t(packed.size())) throw ZipError("Can't read back what was packed");
  return packed;
}

}  // namespace Engine
