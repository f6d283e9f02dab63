#pragma once

#include <string>
#include <vector>

#include "core/features/GCConfig.h"
#include "core/host/IResourceCache.h"
#include "data/Settings.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Creates the game core, and reports the program's pause, resume and end to the features. Survives all
// scenes.
class GCBehaviour final : public Engine::Component {
 public:
  // The scene that QVGC::Quit loads first; may be empty.
  const std::string& QuitScene() const { return quitScene; }

  // Loads every cache that isn't ready, including failed ones.
  void LoadCache();
  bool IsCacheReady() const;
  bool IsAllCacheProcessed() const;  // ready or failed
  bool IsHasErrors() const;
  std::string TakeErrors() const;  // a line for each failed cache

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnPause(bool paused) override;
  void OnQuit() override;

 private:
  std::vector<CacheState> CacheStates() const;
  // False for another GCBehaviour in a later scene, which does nothing.
  bool IsHost() const;

  Engine::Settings<GCConfig> config;
  std::vector<Engine::Ref<IResourceCache>> waitingCache;
  std::string quitScene;
};

}  // namespace Quenvale::GameCore
