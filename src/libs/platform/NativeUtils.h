#pragma once

#include <string>
#include <string_view>

#include "libs/platform/RateData.h"

namespace Quenvale::GameCore {

// The store's name, and where its pages are; an id follows each. Whoever publishes the game sets them to its
// store.
struct StoreLinks {
  std::string name = "Example Store";
  std::string application = "market://details?id=";  // in the store's own program
  std::string applicationPage = "http://store.example/store/apps/details?id=";
  std::string developerPage = "http://store.example/store/apps/dev?id=";
};

// Requests of the program to the device around it.
namespace NativeUtils {

inline constexpr std::string_view DefaultRegion = "RU";

// A link, a text, or both. The caption is the title of the device's menu, where it has one; without any, the
// player is told that he finds it in the clipboard.
void ShareUrl(const std::string& url, const std::string& textShare, const std::string& caption,
              const std::string& image = {});
// If no program opens mails, the player gets the address into the clipboard.
void SendEmail(const std::string& mail, const std::string& subject, const std::string& text = {});

// The pages of a developer and of an application.
void OpenStore(const std::string& storeId);
void OpenApplicationStore(const std::string& link);
void OpenRate(const RateData& rateData);

// Another application by its own link, or its page in the store if it isn't there.
void OpenApplication(const std::string& urlscheme, const std::string& link);
bool IsApplicationInstalled(const std::string& urlscheme);
// The first, or the second if nothing opens the first. Nothing at all without a first.
void OpenUrl(const std::string& urlscheme, const std::string& link);

std::string GetOSVersion();
std::string GetBundleVersion();  // the number of the build
std::string GetLocaleRegion();   // "US"
void RestartApplication();

// Other phones open their pictures, and their settings of notifications; these here have no such way.
inline void OpenImage() {}
inline void OpenNotificationSettings() {}

}  // namespace NativeUtils
}  // namespace Quenvale::GameCore
