#include "persistence/save/alerts/SaveItem.h"

#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::GameCore::Features::Save {
namespace {

const Engine::ComponentType<SaveItem> saveItemType;

}  // namespace

void SaveItem::SetPlayingTime(std::int64_t seconds) {
  time->SetText(Engine::Format(Localization::TheTexts().Get("QVGC_DHM_FORMAT"), seconds / 86400,
                               seconds / 3600 % 24, seconds / 60 % 60));
}

void SaveItem::Show(State state) {
  idleState->SetActive(state == State::Idle);
  selectState->SetActive(state == State::Selected);
  unselectState->SetActive(state == State::Unselected);
  bgShadow->SetActive(state != State::Unselected);

  const Look& look = state == State::Unselected ? unselectedLook : defaultLook;
  icon->SetColor(look.icon);
  title->SetColor(look.title);
  timeTitle->SetColor(look.time);
  time->SetColor(look.time);
}

void SaveItem::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, defaultLook, unselectedLook, icon, title, timeTitle, time, idleState, selectState,
                unselectState, bgShadow);
}

}  // namespace Quenvale::GameCore::Features::Save
