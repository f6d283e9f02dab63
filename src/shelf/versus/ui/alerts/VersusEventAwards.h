#pragma once

#include <memory>
#include <vector>

#include "scene/Component.h"
#include "shelf/versus/VersusEventGame.h"
#include "shelf/versus/ui/VersusEventViewConfig.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

class IVersusEventAwardObject {
 public:
  virtual ~IVersusEventAwardObject() = default;
  virtual void SetData(std::shared_ptr<const IVersusEventRewardConfig> newReward) = 0;
};

// Shows one reward of a chest. Games derive their views from this class, see VersusEventAwardsConfig.
class VersusEventBaseAwardObject : public Engine::Component, public IVersusEventAwardObject {
 public:
  void SetData(std::shared_ptr<const IVersusEventRewardConfig> newReward) override {
    reward = std::move(newReward);
  }

 protected:
  std::shared_ptr<const IVersusEventRewardConfig> reward;
};

// The rewards of one chest, side by side.
class VersusEventAwardsSpawnController final : public Engine::Component {
 public:
  void Inject(const VersusEventAwardsConfig& newConfig, std::shared_ptr<const VersusEventChest> chest) {
    awardsConfig = &newConfig;
    chestEntity = std::move(chest);
  }
  void Initialize();
  void SpawnAwards();

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, scrollView, awardsParent); }

 private:
  Engine::Task<> ShowFirst();

  Engine::Ref<Engine::ScrollView> scrollView;
  Engine::Ref<Engine::SceneObject> awardsParent;
  const VersusEventAwardsConfig* awardsConfig = nullptr;
  std::shared_ptr<const VersusEventChest> chestEntity;
};

// Fills `parent` with the view of the chest for this place.
void ShowChest(Engine::SceneObject& parent, std::int32_t place,
               std::shared_ptr<const VersusEventChest> chest);

}  // namespace Quenvale::Clans
