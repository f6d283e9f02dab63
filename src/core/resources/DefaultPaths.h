#pragma once

#include <filesystem>
#include <string>

#include "core/resources/DefaultPathProvider.h"
#include "data/Files.h"

namespace Quenvale::GameCore {

// The folders for running downloads, for saves (GameTempPath) and for the developers' tools.
class DefaultPaths {
 public:
  static std::filesystem::path TemporaryDirectory() { return Engine::TemporaryFolder(); }

  static std::string GameTempPath() { return Provider().gameTempPath; }
  static std::string EditorPath() { return Provider().editorPath; }
  static std::string GameCorePath() { return Provider().gameCorePath; }
  static std::string VornPath() { return Provider().vornPath; }
  static std::string InternalUiCachePath() { return Provider().internalUiCachePath; }
  static std::string InternalAndroidCopyFilesPath() { return Provider().internalAndroidCopyFilesPath; }

 private:
  static DefaultPathProvider Provider() {
    const DefaultPathProvider* provider = DefaultPathProvider::Instance();
    return provider ? *provider : DefaultPathProvider();
  }
};

}  // namespace Quenvale::GameCore
