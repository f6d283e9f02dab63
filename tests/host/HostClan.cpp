#include "host/HostClan.h"

#include "clans/service/core/ClansFeature.h"
#include "core/results/Answer.h"

namespace Host {
namespace {

using namespace Quenvale::Clans;
using Quenvale::GameCore::Answer;

Engine::Task<> JoinSome() {
  ClanCore& clans = TheClans();
  if (!clans.State().Registered()) {
    co_await Answer<>(clans, [&](auto onSuccess, auto onFail) {
      clans.PlayerCore().RegisterPlayer("Wren", nullptr, "us", onSuccess, onFail);
    });
  }
  co_await Answer<>(clans, [&](auto onSuccess, auto onFail) {
    clans.FullStateInitialize(false, onSuccess, onFail);
  });
  if (clans.State().IsUserInClan()) co_return;
  const auto recommended = co_await Answer<TopResponse>(
      clans, [&](auto onSuccess, auto onFail) { clans.GetRecommendedClans(onSuccess, onFail); });
  co_await Answer<>(clans, [&](auto onSuccess, auto onFail) {
    clans.JoinClan(recommended.Clans.at(0), onSuccess, onFail);
  });
}

}  // namespace

void InClan(Quenvale::GameCore::Block<> then) {
  Quenvale::GameCore::Report(JoinSome(), then, [then](auto&&...) { then(); });
}

}  // namespace Host
