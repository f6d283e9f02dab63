/*
 * Drives loads with two timers. While `patience` runs, a load is under way, so it also serves as
 * the loading flag; `retry` covers the pause after a failure. Load starts the first, and EndLoad,
 * reached by an answer or by the end of patience, stops it.
 */
#include "monetisation/ads/networks/ApplovinMaxAdLoader.h"

#include "core/resources/ResourceUnloadManager.h"
#include "frame/Wait.h"

namespace Quenvale::GameCore::Features::Ads {
namespace {

constexpr float kLongestLoad = 30;  // seconds
constexpr float kRetryPause = 3;

}  // namespace

ApplovinMaxAdLoader::ApplovinMaxAdLoader(MediationSdk::Ads& ads) : ads(ads) {
  ads.Loaded.Add(*this, [this](const std::string&) { EndLoad(true); });
  ads.LoadFailed.Add(*this, [this](const std::string&, std::int32_t) { EndLoad(false); });
}

void ApplovinMaxAdLoader::Start(const std::string& newUnit, bool loadNow) {
  unit = newUnit;
  if (loadNow) Load();
}

void ApplovinMaxAdLoader::Load() {
  if (unit.empty() || IsReady() || IsLoading()) return;
  retry.Stop();
  // Set before ads.Load, so that a prompt answer can stop it. Without an answer, the load is given
  // up after 30 seconds and repeated 3 seconds later.
  patience = Engine::AfterRealTime(*this, kLongestLoad, [this] { EndLoad(false); });
  ResourceUnloadManager::BlockUnload(lifetime);
  ReadyChanged.Raise(false);
  ads.Load(unit);
}

void ApplovinMaxAdLoader::EndLoad(bool isLoaded) {
  patience.Stop();
  retry.Stop();  // after a late answer, a retry is already waiting
  if (!isLoaded) retry = Engine::AfterRealTime(*this, kRetryPause, [this] { Load(); });
  ResourceUnloadManager::UnblockUnload(lifetime);
  if (isLoaded) ReadyChanged.Raise(true);
}

Engine::Task<bool> ApplovinMaxAdLoader::LoadAsync() {
  Load();
  // Waits for this load only and not for its retry, so a failure gives false.
  co_await Engine::Until([this] { return !IsLoading(); });
  co_return IsReady();
}

}  // namespace Quenvale::GameCore::Features::Ads
