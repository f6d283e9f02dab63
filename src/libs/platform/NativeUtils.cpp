#include "libs/platform/NativeUtils.h"

#include "application/Application.h"
#include "device/Device.h"
#include "network/Url.h"
#include "text/Unicode.h"
#include "ui/notifications/NotificationsFeature.h"

namespace Quenvale::GameCore::NativeUtils {
namespace {

using Engine::The;

void OpenApplicationWithAppId(const std::string& appId) {
  const auto& links = The<StoreLinks>();
  const std::string id = Engine::EscapeUrl(appId);
  const std::string link = links.application + id;
  auto& device = The<Engine::Device>();
  device.OpenLink(device.CanOpenLink(link) ? link : links.applicationPage + id);
}

// Copying is invisible, so the player gets a hint.
void TellOfClipboard() {
  Features::Notifications::NotificationsFeatureExtensions::ShowHint("QVGC_COPIED");
}

}  // namespace

void ShareUrl(const std::string& url, const std::string& textShare, const std::string&, const std::string&) {
  const bool hasBoth = !url.empty() && !textShare.empty();
  The<Engine::Device>().Share(textShare + (hasBoth ? " " : "") + url);
  TellOfClipboard();
}

void SendEmail(const std::string& mail, const std::string& subject, const std::string& text) {
  const std::string body = text.empty() ? "" : "&body=" + Engine::EscapeUrl(text);
  const auto copyAddress = [mail] {
    The<Engine::Device>().SetClipboard(mail);
    TellOfClipboard();
  };
  const std::string link = "mailto:" + mail + "?subject=" + Engine::EscapeUrl(subject) + body;
  The<Engine::Device>().OpenLink(link, copyAddress);
}

void OpenStore(const std::string& storeId) {
  The<Engine::Device>().OpenLink(The<StoreLinks>().developerPage + Engine::EscapeUrl(storeId));
}

void OpenApplicationStore(const std::string& link) {
  OpenApplicationWithAppId(link);
}

void OpenRate(const RateData& rateData) {
  OpenApplicationWithAppId(rateData.appId);
}

void OpenApplication(const std::string& urlscheme, const std::string& link) {
  if (IsApplicationInstalled(urlscheme)) {
    The<Engine::Device>().OpenLink(urlscheme);
  } else {
    OpenApplicationWithAppId(link);
  }
}

bool IsApplicationInstalled(const std::string& urlscheme) {
  return The<Engine::Device>().CanOpenLink(urlscheme);
}

void OpenUrl(const std::string& urlscheme, const std::string& link) {
  if (urlscheme.empty()) return;
  auto& device = The<Engine::Device>();
  device.OpenLink(device.CanOpenLink(urlscheme) ? urlscheme : link);
}

std::string GetOSVersion() {
  return The<Engine::Device>().SystemVersion();
}

std::string GetBundleVersion() {
  return std::to_string(The<Engine::Device>().App().build);
}

std::string GetLocaleRegion() {
  const auto& device = The<Engine::Device>();
  const std::string region = device.Region();
  if (!region.empty()) return region;
  // A language's code, such as "de", is often that of its country.
  const std::string locale = device.Locale();
  return locale.size() == 2 ? Engine::ToUpper(locale) : std::string(DefaultRegion);
}

void RestartApplication() {
  The<Engine::Device>().Restart();
}

}  // namespace Quenvale::GameCore::NativeUtils
