/*
 * Picks a chest's picture by comparing its type with that of each element, and greys or restores
 * all of them alike.
 */
#include "shelf/quests/screen/BaseQuestChestController.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Quests {
namespace {

const Engine::ComponentType<BaseQuestChestController> baseQuestChestControllerType;

}  // namespace

void ChestElement::Describe(Engine::Fields& field) {
  field("chestType", ChestType);
  field("chestImage", ChestImage);
}

void BaseQuestChestController::SetData(const std::string& chestType, bool locked) {
  for (const auto& [elementType, image] : chestElements) {
    // With an unknown type, all pictures are hidden; elements of the same type show together.
    image->Object().SetActive(elementType == chestType);
    image->SetGrey(locked);
  }
}

}  // namespace Quenvale::GameCore::Features::Quests
