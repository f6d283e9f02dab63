#include "clans/ui/landing/TabBarController.h"

#include <algorithm>

#include "clans/service/core/ClansFeature.h"
#include "clans/ui/kit/PlayerClanIconController.h"
#include "core/results/Logger.h"
#include "scene/ComponentType.h"
#include "widgets/Button.h"

namespace Quenvale::Clans {
namespace {

constexpr int kMostCounted = 9;

// The own clan, with the requests that wait for a moderator.
class ClanTabButton final : public BaseTabButton {
 public:
  void Validate() override {
    Object().SetActive(TheClans().State().Clan() != nullptr);
    SetEventsCount(TheClans().State().JoinRequestsCount());
  }

  void Describe(Engine::Fields& field) override {
    BaseTabButton::Describe(field);
    ENGINE_FIELDS(field, playerClanIcon);
  }

 protected:
  void OnCreated() override {
    if (playerClanIcon) playerClanIcon->Inject(TheClans(), TheClans().ClanIcons());
  }

 private:
  Engine::OptionalRef<PlayerClanIconController> playerClanIcon;
};

// The tops, to which it calls who has no clan yet.
class ClanTopTabButton final : public BaseTabButton {
 public:
  void Validate() override { SetEventsCount(TheClans().State().Clan() ? 0 : 1); }
};

// The leagues of clans, which there are not yet.
class LeaguesTabButton final : public BaseTabButton {
 public:
  void Validate() override { Object().SetActive(false); }

 protected:
  void OnCreated() override {
    Object().Get<Engine::Button>().Clicked.Add(
        *this, [] { GameCore::Logger::Log("LeaguesTabButton", "Not supported yet D:"); });
  }
};

const Engine::ComponentType<TabButtonMark> tabButtonMarkType;
const Engine::ComponentType<BaseTabButton> baseTabButtonType;
const Engine::ComponentType<ClanTabButton> clanTabButtonType;
const Engine::ComponentType<ClanTopTabButton> clanTopTabButtonType;
const Engine::ComponentType<LeaguesTabButton> leaguesTabButtonType;
const Engine::ComponentType<TabBarController> tabBarControllerType;

}  // namespace

void TabButtonMark::SetEventsCount(int count) {
  eventsCount = count;
  UpdateViews();
}

void TabButtonMark::UpdateViews() {
  mark->SetActive(MarkActive());
  if (counter) counter->SetText(eventsCount > kMostCounted ? "!" : std::to_string(eventsCount));
}

// Tabs whose pages don't exist yet are gone.
void TabBarController::Validate() {
  std::erase_if(tabButtons, [](const auto& tab) { return !tab; });
  for (const auto& tab : tabButtons) tab->Validate();
  const auto shown =
      std::ranges::count_if(tabButtons, [](const auto& tab) { return tab->Object().ActiveSelf(); });
  Object().SetActive(shown > 0);
  layoutGroup->SetSpacing(shown > childCountToFullSpacing ? defaultSpacing : fullSpacing);
}

}  // namespace Quenvale::Clans
