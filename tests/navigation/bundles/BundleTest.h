#pragma once

#include <gtest/gtest.h>

#include <string>
#include <vector>

#include "application/Application.h"
#include "data/FileWorker.h"
#include "data/Files.h"
#include "data/Zip.h"
#include "frame/FrameLoop.h"
#include "navigation/bundles/BundlerManager.h"
#include "network/Network.h"
#include "pictures/Surface.h"
#include "scene/Scenes.h"
#include "support/ScratchFolder.h"

// A program with its own asset and data folders, and a bundle manager in it.
class BundleTest : public testing::Test {
 protected:
  static std::string Png(int width, int height) {
    const ScratchFolder folder;
    Engine::WritePng(*Engine::MakeSurface(width, height), folder.path / "picture.png");
    return Engine::ReadFile(folder.path / "picture.png");
  }
  // An atlas with two sprites.
  static std::vector<Engine::ZipFile> AtlasFiles(const std::string& path) {
    const std::string page = std::filesystem::path(path).filename().string() + ".png";
    const std::string description = R"({"scale": 3, "pages": [")" + page + R"("], "sprites": [
      {"address": "icons/lock", "page": 0, "rectangle": [0, 0, 30, 30], "size": [10, 10]},
      {"address": "icons/key", "page": 0, "rectangle": [30, 0, 30, 30], "size": [10, 10]}]})";
    return {{path + ".json", description}, {path + ".png", Png(60, 30)}};
  }

  void WriteAsset(const std::string& path, const std::string& bytes) {
    Engine::CreateFolder((folder.path / "assets" / path).parent_path());
    Engine::WriteFile(folder.path / "assets" / path, bytes);
  }

  // Plays frames until nothing is under way any more.
  static void Finish() {
    for (int idle = 0; idle < 5; ++idle) {
      while (Engine::The<Engine::Network>().HasWork() || Engine::The<Engine::FileWorker>().HasWork()) {
        Engine::The<Engine::Network>().WaitForWork(1);
        Engine::The<Engine::FrameLoop>().Frame();
        idle = 0;
      }
      Engine::The<Engine::FrameLoop>().Frame();
    }
  }

  const ScratchFolder folder;
  Engine::Application application{
      {.headless = true, .dataFolder = folder.path / "data", .assetFolder = folder.path / "assets"}};
  Engine::SceneObject& managerObject = Engine::The<Engine::Scenes>().Active().AddObject("Bundles");
  Quenvale::Bundler::BundlerManager& manager = managerObject.Add<Quenvale::Bundler::BundlerManager>();
};
