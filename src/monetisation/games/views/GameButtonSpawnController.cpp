#include "monetisation/games/views/GameButtonSpawnController.h"

#include <algorithm>

#include "core/host/QVGC.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Settings::Games {
namespace {

const Engine::ComponentType<GameButtonSpawnController> gameButtonSpawnControllerType;

}  // namespace

void GameButtonSpawnController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, spawnRoot, buttonTemplate, scrollRect, section, startIndex, count, placeholdersCount);
}

void GameButtonSpawnController::OnCreated() {
  games = QVGC::Features()->FindFeature<QVGames::QVGamesFeature>();
  if (section) section->SetActive(games && placeholdersCount > 0);
  if (!games) return Object().SetActive(false);

  for (std::int32_t i = 0; i < placeholdersCount; ++i) unloadedButtons.emplace_back(MakeButton(i));
  if (games->DataLoaded() || !games->TryCountLeft()) return Spawn();
  games->OnBannersLoaded(*this, [this] { Spawn(); });
}

void GameButtonSpawnController::OnFrame() {
  if (!games->TryCountLeft()) Spawn();
}

// The buttons follow this object, so that several spawn controllers can share a row.
BaseGameButton& GameButtonSpawnController::MakeButton(std::int32_t place) const {
  Engine::SceneObject& made = buttonTemplate.Create(*spawnRoot);
  made.SetSiblingIndex(Object().SiblingIndex() + 1 + static_cast<std::size_t>(place));
  return made.Get<BaseGameButton>();
}

void GameButtonSpawnController::Spawn() {
  const std::int32_t wantedEnd = count < 0 ? games->BannersCount() : startIndex + count;
  const std::int32_t end = std::min(wantedEnd, games->BannersCount());
  const std::int32_t found = std::max(end - startIndex, 0);

  if (section) section->SetActive(found > 0 || placeholdersCount > 0);
  for (std::int32_t i = 0; i < found; ++i) {
    BaseGameButton& button =
        i < placeholdersCount ? *unloadedButtons[static_cast<std::size_t>(i)] : MakeButton(i);
    button.SetData((*games)[startIndex + i], *games);
  }
  for (std::int32_t i = found; i < placeholdersCount; ++i) {
    unloadedButtons[static_cast<std::size_t>(i)]->SetAsPlaceholder();
  }
  if (scrollRect && found > placeholdersCount) ShowFromStart();
  Engine::Destroy(Object());
}

void GameButtonSpawnController::ShowFromStart() const {
  auto& row = spawnRoot->Rect();
  row.SetPivot({0, row.Pivot().y});
  scrollRect->SetHorizontalPosition(0);
}

}  // namespace Quenvale::GameCore::Features::Settings::Games
