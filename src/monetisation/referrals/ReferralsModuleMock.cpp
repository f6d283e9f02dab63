#include "monetisation/referrals/ReferralsModuleMock.h"

#include <algorithm>

#include "application/Application.h"
#include "application/Random.h"
#include "core/results/DelegateUtils.h"
#include "frame/Clock.h"
#include "libs/text/DateUtils.h"

namespace Quenvale::GameCore::Features::Referrals {
namespace {

constexpr const char* kLink = "https://invites.example/mock";

int Chance(int from, int to) {
  return Engine::The<Engine::Random>().Whole(from, to);
}

// Some time between two hours and a week ago, by the device's own clock.
std::int64_t SomeTimeAgo() {
  const auto& clock = Engine::The<Engine::Clock>();
  const double localTime = clock.UnixTime() + clock.ZoneOffset(clock.UnixTime());
  return static_cast<std::int64_t>(localTime) -
         Chance(2 * DateUtils::SecondsInHour, DateUtils::SecondsInWeek);
}

RewardedItem MakeItem(const std::string& installationId = {}) {
  return {.InstallerId = std::to_string(Chance(1, 20)),
          .InstallTimestamp = SomeTimeAgo(),
          .InstallationId = installationId.empty() ? std::to_string(Chance(1, 20)) : installationId,
          .RewardTaken = Engine::The<Engine::Random>().Decimal() > 0.67f};
}

}  // namespace

void ReferralsModuleMock::LoadLink(const std::string&, Block<std::string> onSuccess, FailBlock) {
  connectionLink = kLink;
  DelegateUtils::SafeInvoke(onSuccess, connectionLink);
}

void ReferralsModuleMock::LoadRewardInformation(const std::string&,
                                                Block<std::shared_ptr<RewardInformation>> onSuccess,
                                                FailBlock) {
  auto information = std::make_shared<RewardInformation>();
  std::generate_n(std::back_inserter(information->rewardedItems), Chance(0, 10), [] { return MakeItem(); });
  std::generate_n(std::back_inserter(information->clicks), Chance(0, 5),
                  [] { return RewardInformation::Click{SomeTimeAgo()}; });
  DelegateUtils::SafeInvoke(onSuccess, std::move(information));
}

void ReferralsModuleMock::TakeReward(const std::string&, const std::string& installationId,
                                     Block<RewardTakeAnswer> onSuccess, FailBlock) {
  RewardTakeAnswer answer{.rewardCount = Chance(1, 8)};
  std::generate_n(std::back_inserter(answer.rewards), answer.rewardCount,
                  [&] { return MakeItem(installationId); });
  DelegateUtils::SafeInvoke(onSuccess, std::move(answer));
  CountInvitedFriend();
}

}  // namespace Quenvale::GameCore::Features::Referrals
