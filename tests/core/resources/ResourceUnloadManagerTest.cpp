#include <gtest/gtest.h>

#include <memory>
#include <optional>

#include "application/Application.h"
#include "core/resources/ResourceUnloadManager.h"
#include "pictures/Sprite.h"

namespace {

using Quenvale::GameCore::ResourceUnloadManager;

TEST(ResourceUnloadManager, WaitsForEveryLoaderAndThenUnloadsOnce) {
  Engine::Application application{Engine::Options{.headless = true, .assetFolder = GAME_ASSETS}};
  const std::weak_ptr<const Engine::Texture> closed =
      Engine::The<Engine::Pictures>().Get("core/button")->texture;
  Engine::Lifetime listener, loader;
  std::optional<Engine::Lifetime> destroyedLoader(std::in_place);
  int unloads = 0;
  const struct { const Engine::Lifetime& lifetime; } owner{listener};
  ResourceUnloadManager::Unload().Add(owner, [&] { ++unloads; });

  ResourceUnloadManager::BlockUnload(loader);
  ResourceUnloadManager::BlockUnload(loader);
  ResourceUnloadManager::BlockUnload(*destroyedLoader);
  ResourceUnloadManager::RequestUnload();
  ResourceUnloadManager::RequestUnload();
  destroyedLoader.reset();
  EXPECT_EQ(unloads, 0);
  EXPECT_FALSE(closed.expired());
  ResourceUnloadManager::UnblockUnload(loader);
  EXPECT_EQ(unloads, 1);
  EXPECT_TRUE(closed.expired()) << "nobody held the picture";
  ResourceUnloadManager::UnblockUnload(loader);
  EXPECT_EQ(unloads, 1) << "nobody asked again";
}

}  // namespace
