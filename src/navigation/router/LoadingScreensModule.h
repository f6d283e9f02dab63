#pragma once

#include <exception>
#include <functional>
#include <optional>
#include <string>
#include <utility>

#include "frame/Task.h"
#include "navigation/router/LoadingScreensController.h"

namespace Emberfield::Services::Router {

// Covers the game while something takes time. Loading screens are known by the ids of their records.
class ILoadingScreensModule {
 public:
  virtual ~ILoadingScreensModule() = default;

  virtual Engine::Task<> Show(std::string screenKey) = 0;
  virtual Engine::Task<> Hide() = 0;
};

class LoadingScreensModule final : public ILoadingScreensModule {
 public:
  using FindRecord = std::function<const LoadingScreenData*(const std::string& screenKey)>;

  LoadingScreensModule(Quenvale::GameCore::CatalogObjectAsset controllerAsset, FindRecord findRecord)
      : controllerAsset(std::move(controllerAsset)), findRecord(std::move(findRecord)) {}

  Engine::Task<> Init();
  Engine::Task<> Show(std::string screenKey) override;
  Engine::Task<> Hide() override;
  void Dispose();

  // Hides the shown loading screen after `operation`, even after an error. Without a `screenKey`, it hides
  // nothing.
  template <class T>
  Engine::Task<T> HideAfter(Engine::Task<T> operation, std::string screenKey);

 private:
  Engine::Task<Engine::Ref<LoadingScreenContainer>> Prepare(std::string screenKey);

  Quenvale::GameCore::CatalogObjectAsset controllerAsset;
  FindRecord findRecord;
  Engine::Ref<LoadingScreensController> controller;
  std::string currentKey;  // of the screen that is shown or loading
};

template <class T>
Engine::Task<T> LoadingScreensModule::HideAfter(Engine::Task<T> operation, std::string screenKey) {
  std::optional<T> result;
  std::exception_ptr error;
  try {
    result = co_await operation;
  } catch (...) {
    error = std::current_exception();
  }
  if (!screenKey.empty()) co_await Hide();
  if (error) std::rethrow_exception(error);
  co_return *std::move(result);
}

}  // namespace Emberfield::Services::Router
