#include "clans/ui/badges/PlayerBadgeScroller.h"

#include <algorithm>
#include <map>
#include <vector>

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "clans/ui/badges/BaseBadgeController.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

using GameCore::FakeBadge;

// One of a player's badges. A mark shows which he wears.
class ProfileBadgeController final : public BaseBadgeController {
 public:
  void SetSelected(bool selected) const { activeItem->SetActive(selected); }

  void Describe(Engine::Fields& field) override {
    BaseBadgeController::Describe(field);
    ENGINE_FIELDS(field, activeItem);
  }

 private:
  Engine::Ref<Engine::SceneObject> activeItem;
};

const Engine::ComponentType<ProfileBadgeController> profileBadgeType;
const Engine::ComponentType<PlayerBadgeScroller> playerBadgeScrollerType;

}  // namespace

// A player's badges, or a page full of placeholders if he has none.
class PlayerBadgeCollectionAdapter final : public GameCore::InfiniteAdapter {
 public:
  PlayerBadgeCollectionAdapter(const PlayerBadgesStorage& storage, const GameServer::IPlayerProfile& profile,
                               int placeholders);

  int Count() const { return static_cast<int>(items.size()); }
  const FakeBadge& At(int index) const { return items[static_cast<std::size_t>(index)]; }
  int IndexOfActive() const;  // 0 if none
  // Sets the opacity of `newCount` badges from `newFirst` on, and of all others.
  void SetFocus(int newFirst, int newCount, float newFocused, float newUnfocused);

  bool IsValidIndex(int index) const override {
    return index >= 0 && index < (items.empty() ? placeholders : Count());
  }
  int GetTypeByIndex(int) const override { return items.empty() ? 1 : 0; }
  void BindItem(Engine::SceneObject& view, int index, int type) override;
  void UnbindItem(Engine::SceneObject&, int index, int) override { views.erase(index); }

 private:
  bool IsActive(const FakeBadge& badge) const { return badge.Id == active.Id && badge.Level == active.Level; }
  float OpacityOf(int index) const { return index >= first && index < first + count ? focused : unfocused; }

  const PlayerBadgesStorage& storage;
  const GameCore::ActiveBadge active;
  const int placeholders;
  std::vector<FakeBadge> items;
  std::map<int, Engine::Ref<ProfileBadgeController>> views;
  int first = 0;
  int count = 0;
  float focused = 1;
  float unfocused = 1;
};

PlayerBadgeCollectionAdapter::PlayerBadgeCollectionAdapter(const PlayerBadgesStorage& storage,
                                                           const GameServer::IPlayerProfile& profile,
                                                           int placeholders)
    : storage(storage), active(profile.ActiveBadge()), placeholders(placeholders) {
  for (const GameCore::PlayerBadge& owned : profile.UnlockedBadges()) {
    const auto badge = storage.FindGameBadgeById(owned.Id());
    if (!badge) continue;
    const std::int32_t last = std::min(owned.Level(), badge->MaxLevel());
    for (std::int32_t level = badge->ShouldSplitLevels() ? 1 : std::max(last, 1); level <= last; ++level) {
      items.push_back({owned.Id(), level});
    }
  }
}

int PlayerBadgeCollectionAdapter::IndexOfActive() const {
  const auto found = std::ranges::find_if(items, [this](const FakeBadge& badge) { return IsActive(badge); });
  return found == items.end() ? 0 : static_cast<int>(found - items.begin());
}

void PlayerBadgeCollectionAdapter::SetFocus(int newFirst, int newCount, float newFocused,
                                            float newUnfocused) {
  first = newFirst;
  count = newCount;
  focused = newFocused;
  unfocused = newUnfocused;
  for (const auto& [index, view] : views) {
    if (view) view->SetOpacity(OpacityOf(index));
  }
}

void PlayerBadgeCollectionAdapter::BindItem(Engine::SceneObject& view, int index, int) {
  if (items.empty()) return;
  auto& badge = view.Get<ProfileBadgeController>();
  badge.SetData(storage, storage.FindGameBadgeById(At(index).Id), At(index).Level, true);
  badge.SetSelected(IsActive(At(index)));
  badge.SetOpacity(OpacityOf(index));
  views[index] = badge;
}

void PlayerBadgeScroller::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, infiniteController, paginator, focusedItemCount, focusedItemOpacity,
                unfocusedItemOpacity, startsAtActive);
}

// A fling can aim behind the last badge.
void PlayerBadgeScroller::OnCreated() {
  paginator->OnPageSelected.Add(*this, [this](int page) {
    if (BadgeCount() < 1) return;
    const int index = std::clamp(page, 0, BadgeCount() - 1);
    Focus(index);
    OnBadgeSelected.Raise(adapter->At(index));
  });
}

int PlayerBadgeScroller::BadgeCount() const {
  return adapter ? adapter->Count() : -1;
}

void PlayerBadgeScroller::UpdateBadges(const GameServer::IPlayerProfile& profile) {
  adapter = std::make_shared<PlayerBadgeCollectionAdapter>(*FindPlayerBadges(), profile, focusedItemCount);
  const int start = startsAtActive ? adapter->IndexOfActive() : 0;
  Focus(start);
  infiniteController->SetAdapter(adapter);
  infiniteController->Initiate(start);
  infiniteController->ToIndex(start);
  infiniteController->Scroll().SetHorizontal(BadgeCount() > 0);
  paginator->StartAt(start);
}

// At the end, the last badges stay in focus together.
void PlayerBadgeScroller::Focus(int index) const {
  const int first = std::clamp(index, 0, std::max(BadgeCount() - focusedItemCount, 0));
  adapter->SetFocus(first, focusedItemCount, focusedItemOpacity, unfocusedItemOpacity);
}

}  // namespace Quenvale::Clans
