/*
 * Holds small groups of widgets that a quest's row fills with counts, pictures and colours. They
 * are plain structs without virtual methods, and the derived ones extend the fields and the
 * Describe of their base.
 */
#pragma once

#include <memory>

#include "scene/Color.h"
#include "scene/SceneObject.h"
#include "shelf/quests/model/IQuest.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Text.h"

// The parts of a quest's row, which ActiveQuestController uses.
namespace Quenvale::GameCore::Features::Quests {

struct QuestCounterController {
  Engine::Ref<Engine::SceneObject> root;
  Engine::Ref<Engine::Text> counterLabel;

  void SetRootActive(bool active) const { root->SetActive(active); }
  void SetCount(std::size_t count) const { counterLabel->SetText(std::to_string(count)); }

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, root, counterLabel); }
};

struct QuestKeysCounterController : QuestCounterController {
  Engine::Ref<Views::CatalogSpriteView> keyImage;
  Engine::Ref<Engine::Image> backgroundGraphic;

  void SetImage(CatalogSingleSprite sprite);  // only the first call counts
  void SetLocked(bool locked) const;

  // Hides the base's Describe rather than overriding it, so it has to be called on this type:
  // through a base reference, only the root and the label would be listed.
  void Describe(Engine::Fields& field);

 private:
  // Nothing sets it back to false, so the counter keeps its first picture.
  bool hasImage = false;
};

// Colours a graphic by how far the quest is.
struct QuestsGraphicsColorController {
  Engine::Ref<Engine::Graphic> graphic;
  Engine::Color defaultHeaderColor;
  Engine::Color canTakeHeaderColor;
  Engine::Color takenHeaderColor;

  void SetState(QuestRewardStatus status) const;

  void Describe(Engine::Fields& field);
};

struct QuestValuableGraphicsColorController : QuestsGraphicsColorController {
  Engine::Color mostValuableColor;

  // Hides the base's version with one argument, so a caller of this type has to say whether the
  // quest is the most valuable.
  void SetState(QuestRewardStatus status, bool mostValuable) const;

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameCore::Features::Quests
