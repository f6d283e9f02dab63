#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "data/Fields.h"

namespace Quenvale::GameCore::Features::CoreDefaults {

// The content of "core_defaults.json": links, addresses and times that all features share.
struct CoreParams {
  std::string appStoreLink;
  std::string devStoreId;
  std::string privacyUrl;
  std::string termsUrl;
  std::string privacyPartnersUrl;
  std::string supportMail;
  std::string supportMailSubject;
  std::string vkSupportLink;
  std::string discordLink;
  std::string shareLink;
  std::string shareLinkRu;
  std::int64_t cloudSaveTime = 0;       // seconds between two saves to the cloud
  std::int64_t qvGamesTimeToLive = 0;   // seconds that banners and icons of other games are kept
  std::int64_t sessionOfflineTime = 0;  // a longer gap begins a new session
  std::vector<std::string> countries;   // in which the player has to consent to data being kept

  void Describe(Engine::Fields& field);
};

}  // namespace Quenvale::GameCore::Features::CoreDefaults
