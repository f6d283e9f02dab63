#pragma once

#include <string>
#include <string_view>

#include "libs/platform/RateData.h"

namespace Quenvale::GameCore {

// The store's name and the addresses of its pages, to which an id is appended. The game's publisher has to
// set them.
struct StoreLinks {
  std::string name = "Example Store";
  std::string application = "market://details?id=";  // opens the store's own program
  std::string applicationPage = "http://store.example/store/apps/details?id=";
  std::string developerPage = "http://store.example/store/apps/dev?id=";
};

// What the program can ask of the device.
namespace NativeUtils {

inline constexpr std::string_view DefaultRegion = "RU";

// Copies a link, a text, or both to the clipboard, and tells the player. `caption` and `image` are for
// devices with a share menu.
void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption,
              const std::string& image = {});
// If no program can open mails, copies the address to the clipboard.
void SendEmail(const std::string& mail, const std::string& subject, const std::string& text = {});

// The store's page of a developer or an application.
void OpenStore(const std::string& storeId);
void OpenApplicationStore(const std::string& link);
void OpenRate(const RateData& rateData);

// Opens another application by its `urlscheme`, or its page in the store if it isn't installed.
void OpenApplication(const std::string& urlscheme, const std::string& link);
bool IsApplicationInstalled(const std::string& urlscheme);
// Opens `urlscheme`, or `link` if no program can open it. Does nothing if `urlscheme` is empty.
void OpenUrl(const std::string& urlscheme, const std::string& link);

std::string GetOSVersion();
std::string GetBundleVersion();  // the number of the build
std::string GetLocaleRegion();   // "US"
void RestartApplication();

// Other platforms can open the player's pictures and his notification settings; this one can't.
inline void OpenImage() {}
inline void OpenNotificationSettings() {}

}  // namespace NativeUtils
}  // namespace Quenvale::GameCore
