#include <gtest/gtest.h>

#include <optional>

#include "application/Application.h"
#include "core/resources/ResourceUnloadManager.h"

namespace {

using Quenvale::GameCore::ResourceUnloadManager;

TEST(ResourceUnloadManager, WaitsForEveryLoaderAndThenUnloadsOnce) {
  Engine::Application application{Engine::Options{.headless = true}};
  Engine::Lifetime listener, loader;
  std::optional<Engine::Lifetime> destroyedLoader(std::in_place);
  int unloads = 0;
  const struct {
    const Engine::Lifetime& lifetime;
  } owner{listener};
  ResourceUnloadManager::Unload().Add(owner, [&] { ++unloads; });

  ResourceUnloadManager::BlockUnload(loader);
  ResourceUnloadManager::BlockUnload(loader);
  ResourceUnloadManager::BlockUnload(*destroyedLoader);
  ResourceUnloadManager::RequestUnload();
  ResourceUnloadManager::RequestUnload();
  destroyedLoader.reset();
  EXPECT_EQ(unloads, 0);
  ResourceUnloadManager::UnblockUnload(loader);
  EXPECT_EQ(unloads, 1);
  ResourceUnloadManager::UnblockUnload(loader);
  EXPECT_EQ(unloads, 1) << "nobody asked again";
}

}  // namespace
