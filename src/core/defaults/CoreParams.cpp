#include "core/defaults/CoreParams.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
namespace {

constexpr std::int64_t kWeek = 604800;

std::int64_t ReadTimeToLive(const Engine::Json& file) {
  const Engine::Json& newer = file["qvgames_time_to_live"];
  const Engine::Json& older = file["time_between_qvgames_icon_updates"];
  if (!newer.IsNothing()) return newer.ToInt64();
  return older.IsNothing() ? kWeek : older.ToInt64();
}

}  // namespace

CoreParams::CoreParams(const Engine::Json& file)
    : appStoreLink(file["android_app_store_link"].ToString()),
      devStoreId(file["android_dev_store_id"].ToString()),
      privacyUrl(file["privacy_url"].ToString()),
      termsUrl(file["terms_url"].ToString()),
      privacyPartnersUrl(file["privacy_partners_url"].ToString()),
      supportMail(file["mail_support"].ToString()),
      supportMailSubject(file["mail_support_subject"].ToString()),
      vkSupportLink(file["vk_support_link"].ToString()),
      discordLink(file["discord_link"].ToString()),
      shareLink(file["share_url"].ToString()),
      shareLinkRu(file["share_url_ru"].ToString()),
      cloudSaveTime(file["cloud_save_time"].ToInt64()),
      qvGamesTimeToLive(ReadTimeToLive(file)),
      sessionOfflineTime(file["session_offline_time"].ToInt64()) {
  for (const Engine::Json& country : file["included_countries"].Items()) {
    countries.push_back(country.ToString());
  }
}

}  // namespace Quenvale::GameCore::Features::CoreDefaults
