#pragma once

#include <string>
#include <vector>

#include "scene/Component.h"
#include "widgets/Image.h"

namespace Quenvale::GameCore::Features::Quests {

struct ChestElement {
  std::string ChestType;
  Engine::Ref<Engine::Image> ChestImage;

  void Describe(Engine::Fields& field);
};

// Shows the picture for a type of chest, in grey once the reward is taken.
class BaseQuestChestController : public Engine::Component {
 public:
  virtual void SetData(const std::string& chestType, bool locked);

  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, chestElements); }

 private:
  std::vector<ChestElement> chestElements;
};

}  // namespace Quenvale::GameCore::Features::Quests
