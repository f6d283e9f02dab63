#pragma once

#include <cstdint>
#include <vector>

#include "monetisation/games/views/BaseGameButton.h"
#include "scene/Template.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Settings::Games {

// Fills a row with buttons of the maker's other games, of either kind. Some stand there from the beginning,
// and get their games when the list comes. When it has come, or won't come any more, this object goes.
class GameButtonSpawnController final : public Engine::Component {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

 private:
  void OnFrame() override;

  BaseGameButton& MakeButton(std::int32_t place) const;
  void Spawn();
  void ShowFromStart() const;

  Engine::Ref<Engine::SceneObject> spawnRoot;
  Engine::Template buttonTemplate;
  Engine::OptionalRef<Engine::ScrollView> scrollRect;  // a row can be longer than the screen is wide
  Engine::OptionalRef<Engine::SceneObject> section;    // only shown with a button in it, as the row's title
  std::int32_t startIndex = 0;
  std::int32_t count = -1;  // of the games; -1: all from the start index on
  std::int32_t placeholdersCount = 3;

  std::vector<Engine::Ref<BaseGameButton>> unloadedButtons;
  QVGames::QVGamesFeature* games = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Settings::Games
