#include "clans/ui/kit/PlayerTexts.h"

#include <algorithm>

#include "clans/service/core/ClansFeature.h"
#include "clans/service/player/PlayerValidationHelper.h"
#include "core/clock/TimeModule.h"
#include "libs/text/DateUtils.h"
#include "text/Format.h"
#include "ui/localization/LocalizationFeature.h"

namespace Quenvale::Clans::PlayerTexts {
namespace {

using GameCore::TimedMessage;
using GameCore::Features::Localization::TheTexts;

double SecondsSince(std::int64_t date) {
  return static_cast<double>(GameCore::Features::Chronometer::TimeModule::ActualTime() - date);
}

// Shows at least one minute, even for a player who has just joined.
std::string StayText(std::int64_t since) {
  constexpr double kShortest = 60 * 1.01;
  return PlayerTexts::TimeText(std::max(SecondsSince(since), kShortest));
}

}  // namespace

std::string NameOf(const GameServer::IPlayerProfile& profile) {
  const std::string name = profile.Nickname();
  return name.empty() ? GameServer::PlayerValidationHelper::PlayerIdToTempNick(profile.Id()) : name;
}

std::string TimeText(double seconds) {
  const TimedMessage message = GameCore::DateUtils::ToTimedMessage(seconds);
  return TheTexts().Get(message.Key(), message.ValueCount());
}

std::string InGameText(const GameServer::IPlayerProfile& profile) {
  return StayText(profile.RegisterDate());
}

// The local player is always online: the server's date for him may be old.
std::string OnlineText(const ClanUser& user) {
  const bool isPlayer = TheClans().State().IsCurrentUser(&user);
  const double away = isPlayer ? 0 : SecondsSince(user.OnlineDate);
  const bool isHere = GameCore::DateUtils::ToTimedMessage(away).Key() == TimedMessage::JustNowKey;
  return isHere ? TheTexts().Get("CLANS_ONLINE") : TheTexts().Get("CLANS_OFFLINE") + " " + TimeText(away);
}

std::string InClanText(const ClanUser& user) {
  return TheTexts().Get("CLANS_IN_CLAN") + " " + StayText(user.JoinDate);
}

std::string WeeklyScoreText(const GameServer::IPlayerProfile& profile, const ClanUser& user) {
  const bool isShown =
      profile.WeeklyScore() != 0 && SecondsSince(user.OnlineDate) < GameCore::DateUtils::SecondsInWeek;
  return isShown ? Engine::Format("{0:+#;-#;0}", profile.WeeklyScore()) : "";
}

}  // namespace Quenvale::Clans::PlayerTexts
