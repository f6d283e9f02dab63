#pragma once

#include <cstdint>
#include <string>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::QVGames {

// One of the maker's other games, as the server describes it.
class BannerData {
 public:
  std::int32_t bannerId = 0;
  std::string imagePath;  // where its icon is
  std::string link;       // its id in the store
  std::string name;
  std::string urlScheme;  // the link by which the game itself opens: "othergame://"

  // Whether the player has already looked at the game on this device.
  bool IsOld() const { return isOld; }
  void SetIsOld(bool value);
  // Reads IsOld from the device.
  void Validate();

  void Describe(Engine::Fields& field);

 private:
  std::string Key() const;  // of the preference that keeps isOld

  bool isOld = false;
};

}  // namespace Quenvale::GameCore::Features::QVGames
