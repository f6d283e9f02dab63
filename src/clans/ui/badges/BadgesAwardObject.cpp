// The badges of a bonus code, in the alert that shows what the code has brought.

#include "clans/modules/badges/PlayerBadgesStorage.h"
#include "scene/ComponentType.h"
#include "scene/Template.h"
#include "ui/alerts/bonus/BaseAwardObject.h"
#include "ui/widgets/CatalogSpriteView.h"

namespace Quenvale::Clans {
namespace {

class BadgesAwardObject final : public GameCore::Features::Alerts::BaseAwardObject {
 public:
  void SetData(const GameCore::RewardDataContainer::RewardAdditionalData& badges) override;

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, badgeView); }

 private:
  Engine::Template badgeView;
};

const Engine::ComponentType<BadgesAwardObject> badgesAwardObjectType;

void BadgesAwardObject::SetData(const GameCore::RewardDataContainer::RewardAdditionalData& badges) {
  const PlayerBadgesStorage& storage = *FindPlayerBadges();
  for (const Engine::Json& badge : badges) {
    const std::string id = badge["id"].ToString();
    const auto* owned = storage.FindBadgeById(id);
    auto icon = storage.BadgeDataContainer().GetLargeIcon(id, owned ? owned->Level() : 1, -1);
    if (!icon) continue;  // the save comes from a newer game, which has more levels
    auto& view = badgeView.Create(Object()).Get<GameCore::Views::CatalogSpriteView>();
    Engine::Detach(view.SetSprite(std::move(icon)));
  }
}

}  // namespace
}  // namespace Quenvale::Clans
