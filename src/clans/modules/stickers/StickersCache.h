#pragma once

#include <string_view>
#include <vector>

#include "clans/modules/stickers/StickerPack.h"
#include "events/Event.h"
#include "navigation/bundles/BundlerManager.h"

namespace Quenvale::Clans {

// Loads the packs of stickers, and lets them go. What has been loaded can be loaded again at any time.
class StickersCache {
 public:
  static constexpr std::string_view LogTag = "[StickersCache]";

  Engine::Event<const std::vector<StickerPack>&> OnStickerPacksLoaded;  // at least one

  // Which packs there are. They are loaded at once.
  void SetData(std::vector<Bundler::BundleInfoRef> bundlesInfo);
  // Nothing if they are there or on their way.
  void LoadStickerBundles();
  void UnloadStickerBundles();

  Engine::Lifetime lifetime;

 private:
  void OnBundleLoaded(const Bundler::BundleLoadInfo& loadInfo);
  void AddPack(const Bundler::BundleLoadInfo& loadInfo);

  Engine::Ref<Bundler::BundlerManager> bundler;  // apart from the game's own; none without packs
  std::vector<Bundler::BundleInfoRef> cachedBundlesInfo;
  std::vector<Bundler::BundleProxyRef> loadedBundles;
  std::vector<StickerPack> loadedStickerPacks;
  std::size_t awaited = 0;
};

}  // namespace Quenvale::Clans
