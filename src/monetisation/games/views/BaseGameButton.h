#pragma once

#include <string>
#include <vector>

#include "canvas/Graphic.h"
#include "monetisation/games/QVGamesFeature.h"
#include "scene/Component.h"
#include "widgets/Button.h"
#include "widgets/RawImage.h"
#include "widgets/Text.h"

namespace Quenvale::GameCore::Features::Settings::Games {

// Shows another game by its icon and its name, and opens its page in the store. A loader spins until the icon
// is there; if loading fails, placeholderImage is shown.
class BaseGameButton : public Engine::Component {
 public:
  void SetData(const QVGames::BannerData& banner, QVGames::QVGamesFeature& games);
  // Call it if there is no game for this button.
  void SetAsPlaceholder() { EnableImagePlaceholder(false); }

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;

  // Removes titleSubstringsToRemove: "Something: the game" becomes "Something".
  virtual std::string BeautifyName(const std::string& rawName) const;
  virtual void EnableImagePlaceholder(bool enableButton);

 private:
  void ShowIcon(const QVGames::Icon& texture);
  void OpenStore() const;

  Engine::Ref<Engine::Button> button;
  Engine::Ref<Engine::RawImage> icon;
  Engine::Ref<Engine::Text> title;
  Engine::Ref<Engine::Graphic> loader;
  Engine::Ref<Engine::Graphic> placeholderImage;
  std::vector<std::string> titleSubstringsToRemove;

  const QVGames::BannerData* bannerData = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Settings::Games
