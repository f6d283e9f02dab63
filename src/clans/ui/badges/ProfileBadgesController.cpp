#include "clans/ui/badges/ProfileBadgesController.h"

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ProfileBadgesController> profileBadgesControllerType;

}  // namespace

void ProfileBadgesController::Inject(const GameCore::Features::Screens::Fragments::FragmentsSystem& system) {
  using GameCore::Features::Screens::ClanFragmentKind;
  Object().SetActive(FindPlayerBadges() != nullptr);
  badgesFragmentButton->Clicked.Add(*this, [system] { system.ShowFragment(ClanFragmentKind::PlayerBadges); });
}

void ProfileBadgesController::SetData(const GameServer::IPlayerProfile& profile) {
  using GameCore::Features::Localization::Modificator;
  if (!Object().IsActive()) return;
  scroller->UpdateBadges(profile);
  badgesFragmentButton->Object().SetActive(profile.IsLocal());
  const int count = scroller->BadgeCount();
  const auto& texts = GameCore::Features::Localization::TheTexts();
  titleText->SetText(count < 1 ? texts.Get("CLANS_PROFILE_BADGES_NONE", Modificator::ToUpper)
                               : texts.Get("CLANS_PROFILE_BADGES_PLURAL", count, Modificator::ToUpper));
  const char* more = count < 1 ? "CLANS_PLAYER_BADGES_TITLE" : "CLANS_PLAYER_BADGES_TITLE_HAS_ANY";
  badgesFragmentButtonText->SetText(texts.Get(more, Modificator::ToUpper));
}

}  // namespace Quenvale::Clans
