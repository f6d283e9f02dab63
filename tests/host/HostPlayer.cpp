#include "host/HostPlayer.h"

#include "clans/service/gameserver/GameServerFeature.h"
#include "core/clock/TimeModule.h"
#include "core/results/DelegateUtils.h"
#include "events/Bound.h"
#include "host/HostGame.h"

namespace Host {
namespace {

using namespace Quenvale::GameCore;
using namespace Quenvale::GameServer;

constexpr const char* kPlayerSaveKey = "player";

const ServerConnection& Server() {
  return GetFeature<GameServerFeature>().Connection();
}

}  // namespace

void HostPlayer::KeepIn(Features::Save::ISaveProvider& save) {
  if (const auto saved = save.GetSaveDataByKey(kPlayerSaveKey)) Engine::ReadTolerantly(saved->data, record);
  save.AddSaveable(*this);
}

Features::Save::SaveData HostPlayer::ToSaveData() {
  return {kPlayerSaveKey, Engine::ToJson(record)};
}

void HostPlayer::Meet(Block<> onEnd) {
  if (!record.Id.empty()) return onEnd();
  const auto keep = [this, onEnd](const PlayerIdentity& identity) {
    record.Id = identity.Id;
    record.PrivateKey = identity.PrivateKey;
    record.RegisterDate = Features::Chronometer::TimeModule::ActualTime();
    onEnd();
  };
  Server().CreatePlayer({}, Engine::Bound(*this, keep), [onEnd](auto&&...) { onEnd(); });
}

void HostPlayer::Show(const std::string& nickname, const std::string& icon, const std::string& country,
                      Block<> onSuccess, FailBlock onFail) {
  LocalPlayer shown = record;
  shown.Nick = nickname;
  shown.Icon = icon;
  shown.Country = country;
  const auto keep = [=, this](const UpdatePlayerData&) {
    record.Nick = nickname;
    record.Icon = icon;
    record.Country = country;
    DelegateUtils::SafeInvoke(onSuccess);
  };
  Server().UpdatePlayer(shown, shown.Id, shown.Id, Engine::Bound(*this, keep), onFail);
}

}  // namespace Host
