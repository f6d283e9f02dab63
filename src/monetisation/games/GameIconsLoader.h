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

// Gets the icons of other games: each address once a run, from the file of an earlier run or over the
// network.
class GameIconsLoader {
 public:
  static constexpr const char* IconsFolderName = "QVGamesIcons";  // in the data folder

  Engine::Lifetime lifetime;

  // Tells along with the icon whether it was downloaded for this request. By force means without the file.
  void LoadIcon(const BannerData& banner, Block<Icon, bool> onLoad, FailBlock onFail, bool forceUpdate);

 private:
  struct Request {
    Block<Icon, bool> onLoad;
    FailBlock onFail;
  };
  struct IconLoader {
    Engine::Lifetime lifetime;  // keeps pictures from being let go meanwhile
    Icon texture;
    std::vector<Request> waiting;  // for the download under way
  };

  void Download(IconLoader& loader, const std::string& url, const std::filesystem::path& file);
  static void Finish(IconLoader& loader, Icon texture);

  std::map<std::string, IconLoader> iconLoadingByUrl;
};

}  // namespace Quenvale::GameCore::Features::QVGames
