/*
 * Shows whether a player can be pinged and how long the wait still is. Each refresh asks
 * PingManager and stores the remaining time, OnFrame counts it down, and the end of the wait or a
 * successful ping causes the next refresh. Profile and clan must be set through UpdateView before
 * the button is used, since both are dereferenced.
 */
#include "clans/ui/profile/ProfilePingController.h"

#include "application/Application.h"
#include "clans/service/core/ClansFeature.h"
#include "core/results/Logger.h"
#include "events/Bound.h"
#include "frame/Clock.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"
#include "text/Format.h"

namespace Quenvale::Clans {
namespace {

const Engine::ComponentType<ProfilePingController> profilePingControllerType;

}  // namespace

void ProfilePingController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, pingRoot, pingAvailableObjects, pingUnavailableObjects, timerText, pingButton);
}

void ProfilePingController::OnCreated() {
  pingButton->Clicked.Add(*this, [this] { PingPlayer(); });
}

void ProfilePingController::UpdateView(std::shared_ptr<const GameServer::IPlayerProfile> newProfile,
                                       std::shared_ptr<const Clan> newClan) {
  profile = std::move(newProfile);
  clan = std::move(newClan);
  UpdateView();
}

void ProfilePingController::UpdateView() {
  const PingAvailability ping = pingManager->CanPingPlayer(profile->Id(), *clan);
  // If a ping is neither available nor merely delayed, the whole block is hidden. An unavailable
  // ping with 60 seconds left keeps it visible, with the unavailable objects shown.
  pingRoot->SetActive(ping.Available || ping.TimeLeft);
  for (const auto& object : pingAvailableObjects) object->SetActive(ping.Available);
  for (const auto& object : pingUnavailableObjects) object->SetActive(!ping.Available);
  timer.reset();
  if (ping.TimeLeft) timer = static_cast<float>(*ping.TimeLeft);
}

void ProfilePingController::OnFrame() {
  if (!timer) return;
  *timer -= Engine::The<Engine::Clock>().FrameTime();
  // At zero the manager is asked again, since only its answer can switch the view to available.
  if (*timer <= 0) return UpdateView();
  timerText->SetText(GameCore::DateUtils::BuildHHMMSS(*timer));
}

void ProfilePingController::PingPlayer() {
  const auto fail = [](std::int64_t code, const std::string& message) {
    GameCore::Logger::Log("Ping", Engine::Format("Ping failed with code {0}: {1}", code, message));
  };
  pingManager->PingPlayer(*profile, *clan, Engine::Bound(*this, [this] { UpdateView(); }), fail);
}

}  // namespace Quenvale::Clans
