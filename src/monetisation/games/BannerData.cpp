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

// The server chooses urlScheme, which names a preference. It has to be a link, so that it can't overwrite
// another preference.
bool BannerData::HasKey() const {
  return urlScheme.find("://") != std::string::npos;
}

void BannerData::Validate() {
  isOld = HasKey() && Engine::The<Engine::Preferences>().GetInt(urlScheme) == 1;
}

void BannerData::SetIsOld(bool value) {
  if (value == isOld) return;
  isOld = value;
  if (!HasKey()) return;
  auto& preferences = Engine::The<Engine::Preferences>();
  preferences.SetInt(urlScheme, value ? 1 : 0);
  preferences.Save();
}

}  // namespace Quenvale::GameCore::Features::QVGames
