#include "clans/ui/kit/MenuItemControllers.h"

#include "clans/service/player/PlayerValidationHelper.h"
#include "clans/ui/kit/MenuController.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<IconTextMenuItemController> iconTextMenuItemType;
const Engine::ComponentType<ProfileMenuItemController> profileMenuItemType;

}  // namespace

void MenuItemController::OnPointerClick(const Engine::PointerEvent&) {
  if (menu) menu->OnItemSelected(MenuItem());
}

void IconTextMenuItemController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, iconImage, text, localizationModificator);
}

void IconTextMenuItemController::SetIconTextItem(std::shared_ptr<const IconTextMenuItem> item) {
  iconTextItem = std::move(item);
  const auto& icon = iconTextItem->Icon;
  iconImage->Image().SetColor(iconTextItem->IconColor);
  Engine::Detach(iconImage->SetSprite(icon ? icon->TransientInstance() : nullptr));
  text->SetText(
      GameCore::Features::Localization::TheTexts().Get(iconTextItem->Text, localizationModificator));
  text->SetColor(iconTextItem->TextColor);
}

void ProfileMenuItemController::Inject(GameServer::PlayerProfileCache* newCache,
                                       const GameCore::PredefinedIconsContainer* newIcons) {
  profileCache = newCache;
  profileIcons = newIcons;
}

void ProfileMenuItemController::SetProfileItem(std::shared_ptr<const ProfileMenuItem> item) {
  profileItem = std::move(item);
  const auto profile = profileCache ? profileCache->GetCachedPlayer(profileItem->playerId) : nullptr;
  const bool isKnown = profile && !profile->Nickname().empty();
  nicknameText->SetText(isKnown
                            ? profile->Nickname()
                            : GameServer::PlayerValidationHelper::PlayerIdToTempNick(profileItem->playerId));
  icon->SetIcon(isKnown ? profile->Icon() : nullptr, profileIcons);
}

}  // namespace Quenvale::Clans
