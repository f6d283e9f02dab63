#include "monetisation/games/GameIconsLoader.h"

#include "application/Log.h"
#include "core/resources/ResourceUnloadManager.h"
#include "core/results/DelegateUtils.h"
#include "data/Files.h"
#include "events/Bound.h"
#include "libs/network/NetworkFileRequest.h"

namespace Quenvale::GameCore::Features::QVGames {
namespace {

constexpr const char* kGameIconsLoaderTag = "QVGames";
constexpr int kTimeout = 5;  // seconds

std::filesystem::path FileOf(const BannerData& banner) {
  return Engine::DataFolder() / GameIconsLoader::IconsFolderName / (std::to_string(banner.bannerId) + ".png");
}

// Null if the file is missing or has no picture in it.
Icon TryRead(const std::filesystem::path& file) {
  Icon icon;
  if (Engine::FileExists(file))
    Engine::Guarded(kGameIconsLoaderTag, [&] { icon = Engine::Texture::FromPng(file); });
  return icon;
}

// If this fails, the icon is only downloaded again in the next run.
void Keep(const std::string& downloaded, const std::filesystem::path& file) {
  Engine::Guarded(kGameIconsLoaderTag, [&] {
    Engine::CreateFolder(file.parent_path());
    Engine::WriteFile(file, Engine::ReadFile(downloaded));
  });
}

}  // namespace

void GameIconsLoader::LoadIcon(const BannerData& banner, Block<Icon, bool> onLoad, FailBlock onFail,
                               bool forceUpdate) {
  const auto [found, isNew] = iconLoadingByUrl.try_emplace(banner.imagePath);
  IconLoader& loader = found->second;
  if (isNew && !forceUpdate) loader.texture = TryRead(FileOf(banner));
  if (loader.texture) return DelegateUtils::SafeInvoke(onLoad, loader.texture, false);

  loader.waiting.push_back({std::move(onLoad), std::move(onFail)});
  if (loader.waiting.size() == 1) Download(loader, banner.imagePath, FileOf(banner));
}

void GameIconsLoader::Download(IconLoader& loader, const std::string& url,
                               const std::filesystem::path& file) {
  const auto show = [&loader, file](const std::string& downloaded) {
    const Icon icon = TryRead(downloaded);
    if (icon) Keep(downloaded, file);
    Engine::Guarded(kGameIconsLoaderTag, [&] { Engine::DeleteFile(downloaded); });
    Finish(loader, icon);
  };
  const auto giveUp = [&loader](std::int64_t, const std::string&) { Finish(loader, nullptr); };

  ResourceUnloadManager::BlockUnload(loader.lifetime);
  const auto request = std::make_shared<Networking::NetworkFileRequest>(
      "game_icon{0}.png", url, Engine::Bound(*this, show), Engine::Bound(*this, giveUp));
  request->SetRequestTimeout(kTimeout);
  Engine::Detach(request->Start());
}

void GameIconsLoader::Finish(IconLoader& loader, Icon texture) {
  loader.texture = std::move(texture);
  // If a callback asks again after a failure, a new download begins.
  const auto answered = std::exchange(loader.waiting, {});
  for (const Request& request : answered) {
    Engine::Guarded(kGameIconsLoaderTag, [&] {
      loader.texture ? DelegateUtils::SafeInvoke(request.onLoad, loader.texture, true)
                     : DelegateUtils::SafeInvoke(request.onFail);
    });
  }
  if (loader.waiting.empty()) ResourceUnloadManager::UnblockUnload(loader.lifetime);
}

}  // namespace Quenvale::GameCore::Features::QVGames
