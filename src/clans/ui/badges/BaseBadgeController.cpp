#include "clans/ui/badges/BaseBadgeController.h"

#include <utility>

#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<BaseBadgeController> baseBadgeControllerType;

}  // namespace

void BaseBadgeController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, iconImage, hasSmallIcon, descriptionText, alertButton);
}

void BaseBadgeController::OnCreated() {
  alertButton->Clicked.Add(*this, [this] { OnPressed(); });
}

void BaseBadgeController::SetData(const IBadgesStorage& newStorage, IBadgesStorage::GameBadge badge,
                                  std::int32_t newLevel, bool newIsOwned) {
  const bool hasIcon = gameBadge == badge && level == newLevel;
  storage = &newStorage;
  gameBadge = std::move(badge);
  level = newLevel;
  isOwned = newIsOwned;
  if (!hasIcon) ShowIcon();
  UpdateView();
}

void BaseBadgeController::ShowIcon() const {
  const CoreBadgeDataContainer& icons = storage->BadgeDataContainer();
  Engine::Detach(iconImage->SetSprite(hasSmallIcon ? icons.GetSmallIcon(BadgeId(), level, -1)
                                                   : icons.GetMediumIcon(BadgeId(), level, -1)));
}

void BaseBadgeController::UpdateView() {
  iconImage->Image().SetGrey(!isOwned);
  if (descriptionText) descriptionText->SetText(storage->GetLocalizedDescription(BadgeId(), -1, level));
}

void BaseBadgeController::Clear() {
  gameBadge = nullptr;
  iconImage->Clear();
}

void BaseBadgeController::OnPressed() {
  if (isOwned) storage->ShowBadge(BadgeId(), level);
}

}  // namespace Quenvale::Clans
