#include "game/model/bootstrap/CoreInitializer.h"

#include <stdexcept>
#include <utility>

#include "application/Application.h"
#include "backend/VORN.h"
#include "core/host/QVGC.h"
#include "core/injection/CompositionTag.h"
#include "core/injection/DInjector.h"
#include "core/results/DelegateUtils.h"
#include "core/results/Logger.h"
#include "frame/Clock.h"
#include "game/model/alerts/AlertsManager.h"
#include "game/model/bootstrap/GameCreation.h"
#include "game/model/offline/OfflineController.h"
#include "game/screens/tutorial/TutorialController.h"
#include "persistence/save/DamagedSave.h"
#include "persistence/save/SaveFeature.h"
#include "scene/ComponentType.h"
#include "scene/Scenes.h"

namespace Quenvale::Emberfield::Model {
namespace {

const Engine::ComponentType<CoreInitializer> coreInitializerType;

using GameCore::Features::Save::SaveFeature;

constexpr std::string_view kCoreInitializerTag = "CoreInitializer";

}  // namespace

void CoreInitializer::Describe(Engine::Fields& field) {
  AppController::Describe(field);
  ENGINE_FIELDS(field, scalers);
}

void CoreInitializer::OnCreated() {
  root = GameCore::DInjector::CreateCompositionRoot(GameCore::CompositionTag::Root);
  AppController::OnCreated();
}

void CoreInitializer::OnStart() {
  for (const auto& scaler : scalers) scaler->DetectScale(true);
  AppController::OnStart();
}

void CoreInitializer::InitGame(GameCore::Block<GameCore::IGameAdapter*> onSuccess,
                               GameCore::FailBlock onFail) {
  Engine::Detach(MakeGame(std::move(onSuccess), std::move(onFail)));
}

Engine::Task<> CoreInitializer::MakeGame(GameCore::Block<GameCore::IGameAdapter*> onSuccess,
                                         GameCore::FailBlock onFail) {
  auto& stepsDone = Engine::The<GameCreation>().InitializeCounter;
  stepsDone = 1;
  std::string problem;
  try {
    gameMediator = co_await MakeMediator();
  } catch (const std::exception& error) {
    problem = error.what();
  }
  if (!gameMediator) {
    stepsDone = 0;
    GameCore::DelegateUtils::SafeInvoke(onFail, GameCore::kUnknownError, problem);
    co_return;
  }
  root->Add<IGameMediator>(gameMediator.get());
  root->Add<::Emberfield::Services::Router::IRouterService>(&gameMediator->RouterService());
  gameAdapter = std::make_unique<CoreGameAdapter>(*gameMediator);
  GameCore::DelegateUtils::SafeInvoke(onSuccess, gameAdapter.get());
  stepsDone = 2;
}

Engine::Task<std::unique_ptr<GameMediator>> CoreInitializer::MakeMediator() {
  auto* save = GameCore::Features::Save::SaveFeatureExtensions::Save(*GameCore::QVGC::Features());
  if (!save || !save->SaveManager()) throw std::runtime_error("The game needs the save feature");
  std::unique_ptr<GameMediator> mediator;
  while (!mediator) mediator = co_await TryToMakeMediator(*save);
  co_return mediator;
}

// Null if the save was damaged. By then another save is loaded, or a new game begins, so the caller tries
// again.
Engine::Task<std::unique_ptr<GameMediator>> CoreInitializer::TryToMakeMediator(SaveFeature& save) {
  std::string problem;
  try {
    auto mediator = std::make_unique<GameMediator>(*save.SaveManager());
    co_await mediator->Initialize();
    co_return mediator;
  } catch (const GameCore::Features::Save::DamagedSave& error) {
    problem = error.what();
  }
  co_await save.LoadAnotherSave(problem);
  co_return nullptr;
}

void CoreInitializer::LaunchGame() {
  gameMediator->PlayerManager().UpdatePlayer({}, {});  // shows other players how far this player has come
  gameMediator->StoreManager().ConnectToStore();
  codesAdapter = std::make_unique<GameCodesAdapter>(*gameMediator);
  // Now the game gets the bonus codes that were waiting, such as one from a link.
  GameCore::VORN::SubscribeForBonusData(*codesAdapter);
  Engine::Detach(EnterMainScene());
}

Engine::Task<> CoreInitializer::EnterMainScene() {
  using namespace ::Emberfield::Services::Router;
  const auto held = gameMediator->AlertsManager().Hold();  // no alerts before the player is greeted
  co_await gameMediator->RouterService().LoadScene(SceneKeys::main, LoadingScreenKeys::startApp,
                                                   IRouterService::Mode::Alone);
  Engine::The<Engine::Scenes>().FindFirst<Tutorial::TutorialController>()->Init();
  Engine::The<Engine::Scenes>().FindFirst<OfflineController>()->Init();
}

void CoreInitializer::OnFrame() {
  AppController::OnFrame();
  if (IsInitialized()) gameMediator->Update(Engine::The<Engine::Clock>().RealFrameTime());
}

void CoreInitializer::AppPaused() {
  GameCore::Logger::Log(kCoreInitializerTag, "app paused");
  gameMediator->OnPaused();
  gameMediator->Save(true);
}

void CoreInitializer::AppResumed() {
  GameCore::Logger::Log(kCoreInitializerTag, "app resumed");
  gameMediator->OnResumed();
}

void CoreInitializer::OnFocus(bool focused) {
  if (gameMediator && gameMediator->AdsManager().AdsAvailable()) {
    Engine::Detach(gameMediator->AdsManager().TryToLoadAds());
  }
  GameCore::Logger::Log(kCoreInitializerTag, focused ? "gain focus" : "lose focus");
}

}  // namespace Quenvale::Emberfield::Model
