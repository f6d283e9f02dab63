#include "data/Json.h"
#include "navigation/bundles/BundleTest.h"
#include "navigation/fitting/atlases/BaseAtlasCache.h"
#include "navigation/fitting/atlases/CatalogAtlasCache.h"
#include "navigation/fitting/atlases/UICache.h"
#include "pictures/Sprite.h"
#include "scene/ObjectBuilder.h"
#include "widgets/Image.h"

namespace {

using namespace Quenvale::GameCore::Scaling;
using Quenvale::GameCore::CacheState;

class ResourceCacheTest : public BundleTest {
 protected:
  ResourceCacheTest() {
    WriteAsset("settings/pictures.json", R"({"BundleStorage": {"items": [
        {"scale": "x2", "info": {"name": "small", "is_local": true, "local_path": "x2.zip"}},
        {"scale": "x3", "info": {"name": "middle", "is_local": true, "local_path": "x3.zip"}}]}})");
  }
  Engine::SceneObject& Build(const std::string& components) {
    Engine::SceneObject& object = Engine::The<Engine::Scenes>().Active().AddObject("Caches");
    object.SetActive(false);
    Engine::ObjectBuilder builder("caches", object);
    builder.Build(Engine::Json::Parse(R"({"components": [)" + components + "]}"), object);
    builder.Finish();
    object.SetActive(true);
    return object;
  }
  static Engine::SpriteHandle Get(const std::string& atlas, const std::string& name) {
    Engine::SpriteHandle sprite;
    Engine::Detach(Take(atlas, name, &sprite));
    return sprite;
  }

 private:
  static Engine::Task<> Take(std::string atlas, std::string name, Engine::SpriteHandle* sprite) {
    *sprite = co_await UICache::TakeAtlas(atlas)->Get(name);
  }
};

TEST_F(ResourceCacheTest, TakesThePicturesOfTheDevicesScaleOutOfTheirBundle) {
  auto& object = Build(R"({"SafeAreaCanvasScaler": {"key": "game"}}, {"BundlerManager": {}},
      {"GameCache": {"storage": "pictures", "bundler": ""}})");
  auto& cache = object.Get<GameCache>();
  std::string story;
  cache.OnCacheStateChanged.Add(
      cache, [&](auto&, const auto& change) { story += Engine::NameOf(change.state) + " "; });
  cache.Initialize();
  cache.Initialize();
  Finish();
  EXPECT_EQ(cache.ErrorMessage(), "Request for bundleInfo middle is Failed");

  std::vector<Engine::ZipFile> files = AtlasFiles("Assets/Atlases/x3/icons@x3");
  files.push_back({"Assets/Other/stray.png", Png(4, 4)});
  WriteAsset("bundles/x3.zip", Engine::PackZip(files));
  cache.Initialize();
  Finish();
  EXPECT_EQ(story, "Initialising InitializeFailed Initialising Initialized ");
  EXPECT_TRUE(Get("game", "icons/lock"));
  EXPECT_FALSE(Get("game", "stray"));
}

// The game waits until each cache is ready or has failed.
TEST_F(ResourceCacheTest, FailsWithoutASelector) {
  auto& cache = Build(R"({"CoreCache": {}})").Get<CoreCache>();
  cache.Initialize();
  EXPECT_EQ(cache.State(), CacheState::InitializeFailed);
}

TEST_F(ResourceCacheTest, FindsPicturesOfTheGameByTheirNames) {
  for (const Engine::ZipFile& file : AtlasFiles("pictures/icons@x3")) WriteAsset(file.name, file.bytes);
  auto& object =
      Build(R"({"SafeAreaCanvasScaler": {"key": "core"}}, {"CoreCache": {"pathTemplate": "icons/{0}"}},
      {"Image": {}}, {"ImageScaler": {"spriteName": "lock"}}, {"CoreScalerKey": {}})");
  object.Get<CoreCache>().Initialize();
  EXPECT_EQ(object.Get<CoreCache>().State(), CacheState::Initialized);
  Finish();
  ASSERT_TRUE(object.Get<Engine::Image>().GetSprite());
  EXPECT_EQ(object.Get<Engine::Image>().GetSprite()->name, "icons/lock");
  EXPECT_FALSE(Get("core", "unicorn"));
}

}  // namespace
