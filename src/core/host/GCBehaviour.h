#pragma once

#include <string>
#include <vector>

#include "core/features/GCConfig.h"
#include "core/host/IResourceCache.h"
#include "data/Settings.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// Brings the game core to life from the boot scene, and tells it of pause, resume and end. Survives all
// scenes.
class GCBehaviour final : public Engine::Component {
 public:
  // Loaded when the program ends, in place of all others; may be missing.
  const std::string& QuitScene() const { return quitScene; }

  // Starts every cache that is not ready, failed ones too.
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
  // One that comes with a later scene changes nothing.
  bool IsHost() const;

  Engine::Settings<GCConfig> config;
  std::vector<Engine::Ref<IResourceCache>> waitingCache;
  std::string quitScene;
};

}  // namespace Quenvale::GameCore
