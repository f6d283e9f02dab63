#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace Engine {

// How the program was started. An empty option means a default.
struct Options {
  bool headless = false;
  std::string script{};                 // a file of script commands; "-" is standard input
  std::filesystem::path dataFolder{};   // saves and preferences
  std::filesystem::path assetFolder{};  // scenes, templates, settings and pictures, from the build
  std::optional<std::uint64_t> seed{};
  std::optional<double> now{};  // Unix seconds at which a run without a window starts
  int screenWidth = 1080;
  int screenHeight = 1920;
  std::string locale{};  // "en-US"
};

}  // namespace Engine
