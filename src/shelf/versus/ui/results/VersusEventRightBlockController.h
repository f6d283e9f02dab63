#pragma once

#include <string>
#include <vector>

#include "clans/service/clanserver/VersusEventData.h"
#include "scene/Component.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

// The points that the player's clan holds.
class VersusEventCapturedPointsController final : public Engine::Component {
 public:
  void SetData(const VersusEventData& data);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, rowTemplate, rowsParent); }

 private:
  Engine::Template rowTemplate;  // with a VersusEventCapturedPointController
  Engine::Ref<Engine::SceneObject> rowsParent;
};

// The players of the clan, the best first. Below a separator stand those who get no reward.
class VersusEventLidersController final : public Engine::Component {
 public:
  void SetData(const VersusEventData& data, const std::string& playerId);

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, playerTemplate, separatorTemplate, rowsParent, lidersTitleContainer);
  }

 private:
  Engine::Template playerTemplate;     // with a VersusEventPlayerInfoController
  Engine::Template separatorTemplate;  // with a VersusEventWithoutRewardController
  Engine::Ref<Engine::SceneObject> rowsParent;
  Engine::Ref<Engine::SceneObject> lidersTitleContainer;
};

class VersusEventRightBlockController final : public Engine::Component {
 public:
  void SetData(const VersusEventData& data, const std::string& playerId) {
    capturedPoints->SetData(data);
    liders->SetData(data, playerId);
  }

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, capturedPoints, liders); }

 private:
  Engine::Ref<VersusEventCapturedPointsController> capturedPoints;
  Engine::Ref<VersusEventLidersController> liders;
};

}  // namespace Quenvale::Clans
