#pragma once

#include <cstdint>
#include <string>

#include "clans/modules/badges/IBadgesStorage.h"
#include "scene/Component.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Button.h"
#include "widgets/Text.h"

namespace Quenvale::Clans {

// A badge at one of its levels, in a list. A press tells more about it. A level that isn't owned yet is grey,
// and ignores presses.
class BaseBadgeController : public Engine::Component {
 public:
  void SetData(const IBadgesStorage& newStorage, IBadgesStorage::GameBadge badge, std::int32_t newLevel,
               bool newIsOwned);
  void Clear();  // lets go of its picture

  void SetOpacity(float opacity) { iconImage->Image().SetAlpha(opacity); }

  const std::string& BadgeId() const { return gameBadge->Id(); }
  std::int32_t Level() const { return level; }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  virtual void UpdateView();
  virtual void OnPressed();

  const IBadgesStorage& Storage() const { return *storage; }
  const IBadgesStorage::GameBadge& GameBadge() const { return gameBadge; }
  bool IsOwned() const { return isOwned; }

 private:
  void ShowIcon() const;

  Engine::Ref<GameCore::Views::CatalogSpriteView> iconImage;
  bool hasSmallIcon = false;
  Engine::OptionalRef<Engine::Text> descriptionText;
  Engine::Ref<Engine::Button> alertButton;
  const IBadgesStorage* storage = nullptr;
  IBadgesStorage::GameBadge gameBadge;
  std::int32_t level = 0;
  bool isOwned = false;
};

}  // namespace Quenvale::Clans
