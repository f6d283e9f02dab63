#pragma once

#include <map>
#include <string>

#include "application/Application.h"
#include "data/Files.h"
#include "support/ScratchFolder.h"
#include "ui/localization/PackageLocalizator.h"

// An asset folder with a test's own texts.
struct TextFolder {
  // The paths are those below "texts".
  explicit TextFolder(const std::map<std::string, std::string>& files) {
    Write("texts/languages.json", R"([{"code": "en", "name": "English"}, {"code": "de", "name": "German"},
        {"code": "fr", "name": "French"}, {"code": "ru", "name": "Russian"}, {"code": "tr", "name": "Turkish"},
        {"code": "ar", "name": "Arabic", "isRightToLeft": true}])");
    for (const auto& [path, text] : files) Write("texts/" + path, text);
  }

  void Write(const std::string& path, const std::string& text) {
    Engine::CreateFolder((folder.path / path).parent_path());
    Engine::WriteFile(folder.path / path, text);
  }
  Engine::Options Options(const std::string& locale = "en-US") const {
    return {
        .headless = true, .dataFolder = folder.path / "data", .assetFolder = folder.path, .locale = locale};
  }

  ScratchFolder folder;
};

inline std::unique_ptr<Quenvale::Localization::PackageLocalizator> MakeLocalizator(
    const std::string& settings = "{}") {
  auto localizator = std::make_unique<Quenvale::Localization::PackageLocalizator>();
  Engine::ReadStrictly(Engine::Json::Parse(settings), *localizator, "settings");
  return localizator;
}
