#pragma once

#include "game/model/configuration/GameCollections.h"
#include "scene/Component.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::Model {
class CurrenciesViewConfig;
}

namespace Quenvale::Emberfield::UI {

// A card that comes out of a chest: one reward.
class ChestItem final : public Engine::Component {
 public:
  void Init(const Model::RewardData& reward, const Model::CurrenciesViewConfig& viewConfig);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, icon, miniIcon, title); }

 private:
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Image> miniIcon;
  Engine::Ref<Engine::Text> title;
};

}  // namespace Quenvale::Emberfield::UI
