#include "clans/modules/stickers/StickersCache.h"

#include <algorithm>

#include "application/Application.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "scene/SceneObject.h"
#include "scene/Scenes.h"
#include "text/Format.h"

namespace Quenvale::Clans {

using GameCore::Logger::Warning;

std::optional<StickerPack> StickerPack::Parse(const Bundler::BundleLoadInfo& loadInfo) {
  constexpr const char* kConfigFileName = "config";
  StickerPackConfig config;
  try {
    const auto file = loadInfo.bundle->LoadAsset<Bundler::TextAsset>(kConfigFileName);
    if (!file) throw std::runtime_error("there is none");
    Engine::ReadTolerantly(Engine::Json::Parse(file->text), config);
  } catch (const std::exception& error) {
    Warning(StickersCache::LogTag, Engine::Format("Bundle with id:{0}] Bundle Config Loading Error: {1}",
                                                  loadInfo.info->Id(), error.what()));
    return {};
  }
  StickerPack pack{config.Id, {}};
  for (const StickerConfig& sticker : config.Stickers) {
    if (std::ranges::find(pack.Stickers, sticker.Id, &StickerData::Id) != pack.Stickers.end()) {
      Warning(StickersCache::LogTag, "Stickers Dictionary already contains sticker with id:" + sticker.Id);
      continue;
    }
    pack.Stickers.push_back({sticker.Id, sticker.Price,
                             loadInfo.bundle->LoadAsset<Engine::Sprite>(sticker.PicturePath),
                             sticker.StickerType});
  }
  return pack;
}

void StickersCache::SetData(std::vector<Bundler::BundleInfoRef> bundlesInfo) {
  cachedBundlesInfo = std::move(bundlesInfo);
  if (cachedBundlesInfo.empty()) return;
  bundler = Engine::The<Engine::Scenes>()
                .Active()
                .AddObject("StickersBundlerHandler")
                .Add<Bundler::BundlerManager>();
  LoadStickerBundles();
}

void StickersCache::LoadStickerBundles() {
  if (!bundler || awaited > 0 || !loadedBundles.empty()) return;
  loadedStickerPacks.clear();
  awaited = cachedBundlesInfo.size();  // before the loop, since bundles may answer at once
  for (const auto& info : cachedBundlesInfo) {
    bundler->LoadBundle(info,
                        Engine::Bound(*this, [this](const auto& loadInfo) { OnBundleLoaded(loadInfo); }));
  }
}

void StickersCache::OnBundleLoaded(const Bundler::BundleLoadInfo& loadInfo) {
  if (loadInfo.Success()) {
    AddPack(loadInfo);
  } else {
    Warning(LogTag, Engine::Format("Bundle with id:{0}] Loading Error", loadInfo.info->Id()));
  }
  if (--awaited == 0 && !loadedStickerPacks.empty()) OnStickerPacksLoaded.Raise(loadedStickerPacks);
}

// Unloads a bundle without a usable pack. If no bundle is left, the next LoadStickerBundles tries again.
void StickersCache::AddPack(const Bundler::BundleLoadInfo& loadInfo) {
  auto pack = StickerPack::Parse(loadInfo);
  const auto hasItsId = [&](const StickerPack& other) { return other.Id == pack->Id; };
  if (pack && std::ranges::any_of(loadedStickerPacks, hasItsId)) {
    Warning(LogTag, Engine::Format("Packs already contains pack with id:{0}", loadInfo.info->Id()));
    pack.reset();
  }
  if (!pack) return bundler->UnloadBundle(loadInfo.bundle);
  loadedBundles.push_back(loadInfo.bundle);
  loadedStickerPacks.push_back(std::move(*pack));
}

void StickersCache::UnloadStickerBundles() {
  if (!bundler || awaited > 0) return;
  for (const auto& bundle : std::exchange(loadedBundles, {})) bundler->UnloadBundle(bundle);
}

}  // namespace Quenvale::Clans
