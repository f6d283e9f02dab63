/*
 * Builds the game core when its object is created, loads the resource caches on request and passes
 * pause, resume and quit on to the listeners. QVGC calls LoadCache once for each attempt and then
 * polls the state methods until the caches are ready or have failed. Empty entries of waitingCache
 * are skipped throughout.
 */
#include "core/host/GCBehaviour.h"

#include <algorithm>

#include "application/Application.h"
#include "core/host/QVGC.h"
#include "core/host/QVGCInstance.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore {
namespace {

// Created early, so that other components of the boot scene find the features.
const Engine::ComponentType<GCBehaviour> gcBehaviourType(-200);

}  // namespace

void GCBehaviour::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, config, waitingCache, quitScene);
}

void GCBehaviour::OnCreated() {
  Object().SurviveSceneLoads();
  // If a core is there and not disposed, another host has built it, and this object leaves it
  // alone.
  if (!QVGC::IsInternalInitiated()) QVGC::InternalInit(config.Find(), *this);
}

void GCBehaviour::LoadCache() {
  for (const auto& cache : waitingCache) {
    if (cache && cache->State() != CacheState::Initialized) cache->Initialize();
  }
}

std::vector<CacheState> GCBehaviour::CacheStates() const {
  std::vector<CacheState> states;
  for (const auto& cache : waitingCache) {
    if (cache) states.push_back(cache->State());
  }
  return states;
}

bool GCBehaviour::IsCacheReady() const {
  // With no caches this is true, so a game without them doesn't wait.
  return std::ranges::all_of(CacheStates(), [](auto state) { return state == CacheState::Initialized; });
}

bool GCBehaviour::IsAllCacheProcessed() const {
  // With one cache failed and another still initialising this is false, since the second has yet
  // to finish.
  return std::ranges::none_of(CacheStates(), [](auto state) {
    return state == CacheState::NotInitiated || state == CacheState::Initialising;
  });
}

bool GCBehaviour::IsHasErrors() const {
  return std::ranges::count(CacheStates(), CacheState::InitializeFailed) > 0;
}

std::string GCBehaviour::TakeErrors() const {
  std::string errors;
  for (const auto& cache : waitingCache) {
    if (cache && cache->State() == CacheState::InitializeFailed) errors += cache->ErrorMessage() + '\n';
  }
  return errors;
}

bool GCBehaviour::IsHost() const {
  return Engine::The<QVGCInstance>().behaviour == this;
}

void GCBehaviour::OnPause(bool paused) {
  // Without this check, two behaviours alive at once would tell each listener twice.
  if (!IsHost()) return;
  auto& appEvents = Engine::The<QVGCInstance>().appEvents;
  paused ? appEvents.TellPaused() : appEvents.TellResumed();
}

void GCBehaviour::OnQuit() {
  if (IsHost()) Engine::The<QVGCInstance>().appEvents.TellQuit();
}

}  // namespace Quenvale::GameCore
