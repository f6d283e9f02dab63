#include "device/DeviceId.h"

#include <fmt/format.h>

#include <fstream>
#include <random>

#include "application/Log.h"

namespace Engine {
namespace {

bool IsId(const std::string& text) {
  return text.size() == 32 && text.find_first_not_of("0123456789abcdef") == text.npos;
}

std::string NewId() {
  std::random_device random;
  return fmt::format("{:08x}{:08x}{:08x}{:08x}", random(), random(), random(), random());
}

}  // namespace

std::string KeptDeviceId(const std::filesystem::path& file) {
  std::string id;
  std::ifstream(file) >> id;
  if (IsId(id)) return id;

  id = NewId();
  if (file.empty()) return id;
  std::error_code error;
  std::filesystem::create_directories(file.parent_path(), error);
  std::ofstream written(file);
  written << id << std::endl;
  if (!written) Log::Warning("device", "The device id can't be kept in " + file.string());
  return id;
}

}  // namespace Engine
