#include "core/defaults/CoreParams.h"

namespace Quenvale::GameCore::Features::CoreDefaults {

constexpr std::int64_t kWeek = 604800;

void CoreParams::Describe(Engine::Fields& field) {
  field("android_app_store_link", appStoreLink);
  field("android_dev_store_id", devStoreId);
  field("privacy_url", privacyUrl);
  field("terms_url", termsUrl);
  field("privacy_partners_url", privacyPartnersUrl);
  field("mail_support", supportMail);
  field("mail_support_subject", supportMailSubject);
  field("vk_support_link", vkSupportLink);
  field("discord_link", discordLink);
  field("share_url", shareLink);
  field("share_url_ru", shareLinkRu);
  field("cloud_save_time", cloudSaveTime, Engine::AtLeast(0));
  if (field.IsReading()) qvGamesTimeToLive = kWeek;
  // The older name of the field below.
  field("time_between_qvgames_icon_updates", qvGamesTimeToLive, Engine::AtLeast(0));
  field("qvgames_time_to_live", qvGamesTimeToLive, Engine::AtLeast(0));
  field("session_offline_time", sessionOfflineTime, Engine::AtLeast(0));
  field("included_countries", countries);
}

}  // namespace Quenvale::GameCore::Features::CoreDefaults
