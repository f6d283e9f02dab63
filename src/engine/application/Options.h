#pragma once

#include <cstdint>
#include <filesystem>
#include <optional>
#include <string>

namespace Engine {

// What the person who starts the program decides. Empty values mean: as the platform says.
struct Options {
  bool headless = false;
  std::string script{};                 // a file of script commands; "-" is standard input
  std::filesystem::path dataFolder{};   // saves and preferences
  std::filesystem::path assetFolder{};  // scenes, templates, settings, pictures as the build left them
  std::optional<std::uint64_t> seed{};
  std::optional<double> now{};  // Unix seconds at which a simulated run starts
  int screenWidth = 1080;
  int screenHeight = 1920;
  std::string locale{};  // "en-US"
};

}  // namespace Engine
