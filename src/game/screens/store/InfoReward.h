#pragma once

#include "game/model/configuration/GameCollections.h"
#include "game/screens/View.h"
#include "widgets/Image.h"
#include "widgets/Text.h"

namespace Quenvale::Emberfield::UI::Store {

// A row that names one reward in a chest.
class InfoReward final : public View {
 public:
  void Init(const Model::RewardData& data);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, title, amount, currency); }

 protected:
  void UpdateView() override;

 private:
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Text> amount;
  Engine::Ref<Engine::Image> currency;
  const Model::RewardData* reward = nullptr;
};

}  // namespace Quenvale::Emberfield::UI::Store
