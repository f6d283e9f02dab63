#include "monetisation/games/BannerData.h"

#include "application/Application.h"
#include "data/Preferences.h"

namespace Quenvale::GameCore::Features::QVGames {

void BannerData::Describe(Engine::Fields& field) {
  field("banner_id", bannerId);
  field("img", imagePath);
  field("link", link);
  field("name", name);
  field("url_shema", urlScheme);
}

// The server chooses urlScheme. With "://" in it, the key can't be that of another preference.
std::string BannerData::Key() const {
  return urlScheme.find("://") == std::string::npos ? "banner://" + urlScheme : urlScheme;
}

void BannerData::Validate() {
  isOld = Engine::The<Engine::Preferences>().GetInt(Key()) == 1;
}

void BannerData::SetIsOld(bool value) {
  if (value == isOld) return;
  isOld = value;
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetInt(Key(), value ? 1 : 0);
  preferences.Save();
}

}  // namespace Quenvale::GameCore::Features::QVGames
