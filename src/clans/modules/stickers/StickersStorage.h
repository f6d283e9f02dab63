#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

#include "clans/modules/stickers/StickersCache.h"
#include "clans/service/core/ClanCore.h"

namespace Quenvale::Clans {

struct OwnedSticker {
  std::string Id;
  std::int32_t UsageCount = 0;  // how often the player has sent it
};

// The argument of OnStickersUpdated.
struct SaveEventArgs {
  bool OnInitializing;  // true: packs were loaded; false: the player's stickers have changed
};

// The stickers for the clan's chat: all that the game has, and those that the player has.
class StickersStorage final : public ClanModule {
 public:
  static constexpr std::string_view LogTag = "[Stickers]";
  static constexpr const char* AddStickerDescriptionKey = "CHAT_STICKERS_NEW_STICKER";
  static constexpr const char* BuyStickerKey = "CHAT_STICKER_BUY";
  static constexpr const char* BuyStickerErrorKey = "CHAT_STICKER_BUY_ERROR";

  explicit StickersStorage(ClanCore& core);

  Engine::Event<const SaveEventArgs&> OnStickersUpdated;

  // Use a StickersUse instead.
  void LoadStickersFromCache();
  void UnloadCachedStickers();

  // Pack by pack. Empty until the packs are loaded.
  const std::vector<StickerData>& StickersDictionary() const { return stickersDictionary; }
  const StickerData* GetStickerData(const std::string& stickerId) const;    // null if it doesn't exist
  const OwnedSticker* GetOwnedSticker(const std::string& stickerId) const;  // null if the player lacks it
  bool CheckStickerOwned(const std::string& stickerId) const { return GetOwnedSticker(stickerId) != nullptr; }
  bool CheckStickerToShow(const StickerData& sticker) const {
    return sticker.StickerType != StickerType::Hided || CheckStickerOwned(sticker.Id);
  }

  // Buys the sticker for crystals, and tells the player if he can't pay.
  void TryBuySticker(const std::string& stickerId, GameCore::Block<std::string> onSuccess,
                     GameCore::FailBlock onFail);
  void AddStickerToPlayer(const std::string& stickerId, bool showNewStickerAlert);
  void AddFreeStickers();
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
  int stickersCacheLoadLevel = 0;  // number of StickersUse objects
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
  Engine::Ref<StickersStorage> storage;  // null if the storage is destroyed first, when the program ends
};

// Null if the game has no stickers.
StickersStorage* FindStickers();

}  // namespace Quenvale::Clans
