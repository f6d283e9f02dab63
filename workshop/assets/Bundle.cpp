#include "Bundle.h"

#include <fmt/format.h>
#include <zip.h>

#include <memory>
#include <stdexcept>

namespace Workshop {

void PackBundle(const std::map<std::string, std::filesystem::path>& files, const std::filesystem::path& zip) {
  constexpr zip_uint16_t kFirstDay = 0x21;  // 1980-01-01
  int error = 0;
  std::unique_ptr<zip_t, void (*)(zip_t*)> archive(zip_open(zip.c_str(), ZIP_CREATE | ZIP_TRUNCATE, &error),
                                                   zip_discard);
  const auto check = [&](bool isDone) {
    if (isDone) return;
    const std::string reason = archive ? zip_strerror(archive.get()) : fmt::format("error {}", error);
    throw std::runtime_error(fmt::format("{}: cannot be packed: {}", zip.string(), reason));
  };
  check(archive != nullptr);
  for (const auto& [name, file] : files) {
    zip_source_t* source = zip_source_file(archive.get(), file.c_str(), 0, -1);
    check(source != nullptr);
    const zip_int64_t index = zip_file_add(archive.get(), name.c_str(), source, ZIP_FL_ENC_UTF_8);
    if (index < 0) zip_source_free(source);
    check(index >= 0);
    check(zip_file_set_dostime(archive.get(), zip_uint64_t(index), 0, kFirstDay, 0) == 0);
  }
  check(zip_close(archive.get()) == 0);
  archive.release();
}

}  // namespace Workshop
