#pragma once

#include <string_view>
#include <vector>

#include "clans/modules/stickers/StickerPack.h"
#include "events/Event.h"
#include "navigation/bundles/BundlerManager.h"

namespace Quenvale::Clans {

class StickersCache {
 public:
  static constexpr std::string_view LogTag = "[StickersCache]";

  Engine::Event<const std::vector<StickerPack>&> OnStickerPacksLoaded;  // always has at least one pack

  // Also starts to load the packs.
  void SetData(std::vector<Bundler::BundleInfoRef> bundlesInfo);
  // Does nothing if the packs are loaded or being loaded.
  void LoadStickerBundles();
  void UnloadStickerBundles();

  Engine::Lifetime lifetime;

 private:
  void OnBundleLoaded(const Bundler::BundleLoadInfo& loadInfo);
  void AddPack(const Bundler::BundleLoadInfo& loadInfo);

  Engine::Ref<Bundler::BundlerManager> bundler;  // not shared with the game; null without packs
  std::vector<Bundler::BundleInfoRef> cachedBundlesInfo;
  std::vector<Bundler::BundleProxyRef> loadedBundles;
  std::vector<StickerPack> loadedStickerPacks;
  std::size_t awaited = 0;
};

}  // namespace Quenvale::Clans
