#pragma once

#include <memory>
#include <vector>

#include "core/host/AppController.h"
#include "core/injection/CompositionRoot.h"
#include "game/model/GameMediator.h"
#include "game/model/bootstrap/CoreGameAdapter.h"
#include "game/model/codes/GameCodesAdapter.h"
#include "navigation/fitting/scalers/SafeAreaCanvasScaler.h"

namespace Quenvale::GameCore::Features::Save {
class SaveFeature;
}

namespace Quenvale::Emberfield::Model {

// Creates the game when the framework is ready, opens its main scene, and updates it in every frame.
class CoreInitializer final : public GameCore::AppController {
 public:
  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;
  void OnFrame() override;
  void OnFocus(bool focused) override;

  void InitGame(GameCore::Block<GameCore::IGameAdapter*> onSuccess, GameCore::FailBlock onFail) override;
  void LaunchGame() override;
  void AppPaused() override;
  void AppResumed() override;

 private:
  Engine::Task<> MakeGame(GameCore::Block<GameCore::IGameAdapter*> onSuccess, GameCore::FailBlock onFail);
  static Engine::Task<std::unique_ptr<GameMediator>> MakeMediator();
  static Engine::Task<std::unique_ptr<GameMediator>> TryToMakeMediator(
      GameCore::Features::Save::SaveFeature& save);
  Engine::Task<> EnterMainScene();

  std::vector<Engine::Ref<GameCore::Scaling::SafeAreaCanvasScaler>> scalers;

  GameCore::CompositionRoot* root = nullptr;
  std::unique_ptr<GameMediator> gameMediator;  // null until the game is ready
  std::unique_ptr<CoreGameAdapter> gameAdapter;
  std::unique_ptr<GameCodesAdapter> codesAdapter;
};

}  // namespace Quenvale::Emberfield::Model
