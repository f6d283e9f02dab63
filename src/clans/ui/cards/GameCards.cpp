// The cards of the maker's other games.

#include <algorithm>

#include "canvas/CanvasGroup.h"
#include "clans/ui/cards/CardsListController.h"
#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "libs/platform/NativeUtils.h"
#include "monetisation/games/QVGamesFeature.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "widgets/RawImage.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::QVGames::BannerData;
using GameCore::Features::QVGames::QVGamesFeature;

// Marked until the player has looked at the game.
class GameCard final : public BaseCard {
 public:
  void SetData(BannerData& banner, QVGamesFeature& games) {
    bannerData = &banner;
    games.LoadBanner(banner, Engine::Bound(*this, [this](const auto& picture) { ShowPicture(picture); }), {});
    CountNew();
  }

  void Describe(Engine::Fields& field) override {
    BaseCard::Describe(field);
    ENGINE_FIELDS(field, icon, loader);
  }

 protected:
  void OnClick() override {
    if (!bannerData) return;
    bannerData->SetIsOld(true);
    CountNew();
    GameCore::NativeUtils::OpenApplicationStore(bannerData->link);
  }

 private:
  void CountNew() {
    if (Mark()) Mark()->SetEventsCount(bannerData->IsOld() ? 0 : 1);
  }
  void ShowPicture(const GameCore::Features::QVGames::Icon& picture) {
    constexpr float kFadeTime = 0.2f;
    icon->SetTexture(picture);
    Engine::Animate(*this).Fade(*icon, 1, kFadeTime).Fade(*loader, 0, kFadeTime);
  }

  Engine::Ref<Engine::RawImage> icon;
  Engine::Ref<Engine::CanvasGroup> loader;
  BannerData* bannerData = nullptr;
};

// A placeholder in the strip: adds the cards of the games there, and then removes itself.
class GamesCardsSetup final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, listController, cardTemplate, startIndex, count);
  }

 protected:
  void OnStart() override {
    games = GameCore::QVGC::Features()->FindFeature<QVGamesFeature>();
    if (!games) return Object().SetActive(false);
    if (games->DataLoaded()) return Setup();
    games->OnBannersLoaded(*this, [this] { Setup(); });
  }

 private:
  void Setup() {
    const std::int32_t end =
        count < 0 ? games->BannersCount() : std::min(startIndex + count, games->BannersCount());
    std::vector<Engine::Ref<BaseCard>> cards;
    for (std::int32_t i = startIndex; i < end; ++i) {
      Engine::SceneObject& card = cardTemplate.Create(*Object().Parent());
      card.SetSiblingIndex(Object().SiblingIndex() + 1);
      card.Get<GameCard>().SetData((*games)[i], *games);
      cards.emplace_back(card.Get<GameCard>());
    }
    if (!cards.empty()) listController->OnCardAdded(cards);
    Engine::Destroy(Object());
  }

  Engine::Ref<CardsListController> listController;
  Engine::Template cardTemplate;
  std::int32_t startIndex = 0;
  std::int32_t count = -1;  // of the games; -1: all from the start index on
  QVGamesFeature* games = nullptr;
};

const Engine::ComponentType<GameCard> gameCardType;
const Engine::ComponentType<GamesCardsSetup> gamesCardsSetupType;

}  // namespace
}  // namespace Quenvale::Clans
