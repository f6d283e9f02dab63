#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "clans/modules/stickers/StickersCache.h"
#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

// A sticker that the player has.
struct OwnedSticker {
  std::string Id;
  std::int32_t UsageCount = 0;  // how often he has sent it
};

// What has changed in the stickers.
struct SaveEventArgs {
  bool OnInitializing;  // the packs have been loaded: there is nothing to save
};

// The stickers for the clan's chat: those that there are, those that the player has, and what the others
// cost.
class StickersStorage final : public ClanModule {
 public:
  static constexpr std::string_view LogTag = "[Stickers]";
  static constexpr const char* AddStickerDescriptionKey = "CHAT_STICKERS_NEW_STICKER";
  static constexpr const char* BuyStickerKey = "CHAT_STICKER_BUY";
  static constexpr const char* BuyStickerErrorKey = "CHAT_STICKER_BUY_ERROR";

  explicit StickersStorage(ClanCore& core);

  Engine::Event<const SaveEventArgs&> OnStickersUpdated;

  // Whoever shows stickers holds their packs, see StickersUse.
  void LoadStickersFromCache();
  void UnloadCachedStickers();

  // In the order of the packs; none before one has been loaded.
  const std::vector<StickerData>& StickersDictionary() const { return stickersDictionary; }
  const StickerData* GetStickerData(const std::string& stickerId) const;    // null if there is none
  const OwnedSticker* GetOwnedSticker(const std::string& stickerId) const;  // null if he hasn't got it
  bool CheckStickerOwned(const std::string& stickerId) const { return GetOwnedSticker(stickerId) != nullptr; }
  bool CheckStickerToShow(const StickerData& sticker) const {
    return sticker.StickerType != StickerType::Hided || CheckStickerOwned(sticker.Id);
  }

  // For crystals. Who declines or can't pay has been told what there is to tell.
  void TryBuySticker(const std::string& stickerId, GameCore::Block<std::string> onSuccess,
                     GameCore::FailBlock onFail);
  // Without payment.
  void AddStickerToPlayer(const std::string& stickerId, bool showNewStickerAlert);
  void AddFreeStickers();  // those that cost nothing
  void SetStickerBought(const std::string& stickerId);
  void AddStickerUsage(const std::string& stickerId);

  std::string SaveKey() const override { return "stckrs"; }
  Engine::Json ToJson() override;
  void FromJson(const Engine::Json& node) override;

  Engine::Lifetime lifetime;

 private:
  void OnBundlesLoaded(const std::vector<StickerPack>& packs);
  void Buy(const StickerData& sticker);
  void Changed();

  ClanCore& core;
  StickersCache stickersCache;
  std::vector<StickerData> stickersDictionary;
  std::vector<OwnedSticker> ownedStickers;
  int stickersCacheLoadLevel = 0;  // how many hold the packs
};

// Keeps the packs loaded for as long as it lives.
class StickersUse {
 public:
  explicit StickersUse(StickersStorage& storage) : storage(storage) { storage.LoadStickersFromCache(); }
  ~StickersUse() {
    if (storage) storage->UnloadCachedStickers();
  }
  StickersUse(const StickersUse&) = delete;
  StickersUse& operator=(const StickersUse&) = delete;

 private:
  Engine::Ref<StickersStorage> storage;  // gone before its users when the program ends
};

// Those of the running program. Null in a game without stickers.
StickersStorage* FindStickers();

}  // namespace Quenvale::Clans
