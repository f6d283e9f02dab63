#include "monetisation/games/views/BaseGameButton.h"

#include "events/Bound.h"
#include "libs/platform/NativeUtils.h"
#include "motion/Motion.h"
#include "scene/SceneObject.h"
#include "text/Unicode.h"

namespace Quenvale::GameCore::Features::Settings::Games {
namespace {

constexpr float kFadeTime = 0.2f;
constexpr float kSpinTime = 1;

}  // namespace

void BaseGameButton::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, button, icon, title, loader, placeholderImage, titleSubstringsToRemove);
}

void BaseGameButton::OnCreated() {
  button->Clicked.Add(*this, [this] { OpenStore(); });
  Engine::Animate(*loader)
      .InRealTime()
      .Turn(loader->Object(), {0, 0, -360}, kSpinTime)
      .With(Engine::Ease::Linear)
      .Repeat(Engine::Motion::kEndless);
}

void BaseGameButton::SetData(const QVGames::BannerData& banner, QVGames::QVGamesFeature& games) {
  bannerData = &banner;
  title->SetText(BeautifyName(banner.name));
  const auto showPlaceholder = [this](std::int64_t, const std::string&) { EnableImagePlaceholder(true); };
  games.LoadBanner(banner, Engine::Bound(*this, [this](const QVGames::Icon& texture) { ShowIcon(texture); }),
                   Engine::Bound(*this, showPlaceholder));
}

std::string BaseGameButton::BeautifyName(const std::string& rawName) const {
  std::string name = rawName;
  for (const std::string& part : titleSubstringsToRemove) name = Engine::ReplaceAll(name, part, "");
  return std::string(Engine::Trim(name));
}

void BaseGameButton::ShowIcon(const QVGames::Icon& texture) {
  icon->SetTexture(texture);
  Engine::Animate(*this).Fade(*icon, 1, kFadeTime).Fade(*loader, 0, kFadeTime).Call([this] {
    Engine::StopMotions(*loader);
  });
}

void BaseGameButton::EnableImagePlaceholder(bool enableButton) {
  Engine::Animate(*this).Fade(*loader, 0, kFadeTime).Call([this] { Engine::StopMotions(*loader); });
  placeholderImage->Object().SetActive(true);
  button->SetTarget(placeholderImage);
  button->SetInteractable(enableButton);
}

void BaseGameButton::OpenStore() const {
  if (bannerData) NativeUtils::OpenApplicationStore(bannerData->link);
}

}  // namespace Quenvale::GameCore::Features::Settings::Games
