/*
 * Draws the key counter and the header colours of a quest's row from the values passed in. The key
 * picture is set once per counter, while the lock and the colours are written anew at each call.
 */
#include "shelf/quests/screen/QuestRowParts.h"

#include <utility>

namespace Quenvale::GameCore::Features::Quests {

void QuestKeysCounterController::SetImage(CatalogSingleSprite sprite) {
  // The flag is raised before the picture is there, so a second call does nothing even while the
  // first one is still running.
  if (!std::exchange(hasImage, true)) Engine::Detach(keyImage->SetSprite(sprite.TransientInstance()));
}

void QuestKeysCounterController::SetLocked(bool locked) const {
  keyImage->Image().SetGrey(locked);
  backgroundGraphic->SetGrey(locked);
}

void QuestKeysCounterController::Describe(Engine::Fields& field) {
  QuestCounterController::Describe(field);
  ENGINE_FIELDS(field, keyImage, backgroundGraphic);
}

void QuestsGraphicsColorController::SetState(QuestRewardStatus status) const {
  using enum QuestRewardStatus;
  // Any status other than the two named here gets the taken colour.
  const auto& color = status == NotEnoughProgress ? defaultHeaderColor
                      : status == CanTake         ? canTakeHeaderColor
                                                  : takenHeaderColor;
  graphic->SetColor(color);
}

void QuestsGraphicsColorController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, graphic, defaultHeaderColor, canTakeHeaderColor, takenHeaderColor);
}

void QuestValuableGraphicsColorController::SetState(QuestRewardStatus status, bool mostValuable) const {
  // The value wins over the status: such a quest keeps this colour even after its reward is taken.
  if (mostValuable) return graphic->SetColor(mostValuableColor);
  QuestsGraphicsColorController::SetState(status);
}

void QuestValuableGraphicsColorController::Describe(Engine::Fields& field) {
  QuestsGraphicsColorController::Describe(field);
  ENGINE_FIELDS(field, mostValuableColor);
}

}  // namespace Quenvale::GameCore::Features::Quests
