#pragma once

#include <vector>

#include "game/screens/forge/ArtefactItem.h"
#include "game/screens/forge/ForgeEffect.h"
#include "game/screens/upgrades/BaseItem.h"

namespace Quenvale::Emberfield::UI::Forge {

// A hero with his artefacts.
class ForgeHeroItem final : public BaseItem {
 public:
  using BaseItem::Init;
  void Init(ArtefactInfoPanel& infoPanel, ForgeEffect& forgeEffect);
  bool WaitsForPlayer() const override;  // true if an artefact has enough copies for its next level

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, unitSlotId, skeleton, name, artefacts);
  }

 protected:
  void OnEnabled() override;
  void UpdateView() override;  // without the artefacts

 private:
  void ShowArtefacts();

  std::int32_t unitSlotId = 0;
  Engine::Ref<Engine::SkeletonPlayer> skeleton;
  Engine::Ref<Engine::Text> name;
  std::vector<Engine::Ref<ArtefactItem>> artefacts;
  Engine::Ref<ForgeEffect> effect;  // null before Init
};

}  // namespace Quenvale::Emberfield::UI::Forge
