#include <gtest/gtest.h>

#include <string>

#include "application/Application.h"
#include "data/Files.h"
#include "support/BrokenAssets.h"
#include "support/ScratchFolder.h"

namespace {

TEST(Assets, OfTheTestsCanAllBeLoaded) {
  Engine::Application application{{.headless = true, .assetFolder = TEST_ASSETS}};
  EXPECT_EQ(FindBrokenAssets(), "");
}

TEST(Assets, ThatAreBrokenAreNamed) {
  const ScratchFolder folder;
  const struct {
    const char* file;
    const char* content;
  } cases[] = {
      {"pictures/odd.pixels", "pixels"},
      {"scenes/cut.json", R"({"objects": [)"},
      {"scenes/lost.json", R"({"objects": [{"name": "A", "use": "nothing"}]})"},
      {"settings/odd.json", R"({"NoSuchSettings": {}})"},
      {"skeletons/odd.json", R"({"slots": ["arm"]})"},
      {"sounds/noise.wav", "noise"},
      {"sounds/tune.ogg", "noise"},
      {"templates/odd.json", R"({"components": [{"Text": {"size": "large"}}]})"},
  };
  for (const auto& [file, content] : cases) {
    SCOPED_TRACE(file);
    Engine::CreateFolder((folder.path / file).parent_path());
    Engine::WriteFile(folder.path / file, content);
    Engine::Application application{{.headless = true, .assetFolder = folder.path}};
    EXPECT_TRUE(FindBrokenAssets().find(file) != std::string::npos);
    Engine::DeleteFile(folder.path / file);
  }
}

}  // namespace
