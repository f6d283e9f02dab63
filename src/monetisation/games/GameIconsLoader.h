#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <string>
#include <vector>

#include "core/results/Callbacks.h"
#include "events/Lifetime.h"
#include "monetisation/games/BannerData.h"
#include "pictures/Texture.h"

namespace Quenvale::GameCore::Features::QVGames {

using Icon = std::shared_ptr<const Engine::Texture>;

// Loads the icons of other games, each once a run: from the file of an earlier run, or over the network.
class GameIconsLoader {
 public:
  static constexpr const char* IconsFolderName = "QVGamesIcons";  // in the data folder

  Engine::Lifetime lifetime;

  // `onLoad` gets the icon, and whether it was downloaded for this request. `forceUpdate` ignores the file.
  void LoadIcon(const BannerData& banner, Block<Icon, bool> onLoad, FailBlock onFail, bool forceUpdate);

 private:
  struct Request {
    Block<Icon, bool> onLoad;
    FailBlock onFail;
  };
  struct IconLoader {
    Engine::Lifetime lifetime;  // blocks the unloading of pictures during a download
    Icon texture;
    std::vector<Request> waiting;  // for the download under way
  };

  void Download(IconLoader& loader, const std::string& url, const std::filesystem::path& file);
  static void Finish(IconLoader& loader, Icon texture);

  std::map<std::string, IconLoader> iconLoadingByUrl;
};

}  // namespace Quenvale::GameCore::Features::QVGames
