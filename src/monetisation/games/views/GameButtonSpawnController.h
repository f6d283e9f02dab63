#pragma once

#include <cstdint>
#include <vector>

#include "monetisation/games/views/BaseGameButton.h"
#include "scene/Template.h"
#include "widgets/ScrollView.h"

namespace Quenvale::GameCore::Features::Settings::Games {

// Fills a row with buttons of the maker's other games. The first buttons are there from the start, and get
// their games when the list has come. After that, or when loading has failed, this object destroys itself.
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
  Engine::OptionalRef<Engine::SceneObject> section;    // such as the row's title; hidden if the row is empty
  std::int32_t startIndex = 0;
  std::int32_t count = -1;  // of the games; -1: all from the start index on
  std::int32_t placeholdersCount = 3;

  std::vector<Engine::Ref<BaseGameButton>> unloadedButtons;
  QVGames::QVGamesFeature* games = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Settings::Games
