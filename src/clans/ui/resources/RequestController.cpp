#include "clans/ui/resources/RequestController.h"

#include "application/Application.h"
#include "core/clock/TimeModule.h"
#include "frame/Clock.h"
#include "libs/text/DateUtils.h"
#include "scene/ComponentType.h"

namespace Quenvale::Clans {
namespace {

using GameCore::Features::Chronometer::TimeModule;

const Engine::ComponentType<RequestController> requestControllerType;

}  // namespace

void RequestController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, fullSize, compact, timerText);
}

void RequestController::Inject(Warehouse* newWarehouse,
                               ChatCommandHandler<ClanChatFeedItemType>& newCommandHandler,
                               IFeedCustomActionProvider& newProvider) {
  warehouse = newWarehouse;
  commandHandler = &newCommandHandler;
  provider = newProvider;
}

void RequestController::OnCreated() {
  for (const Layout* layout : {&fullSize, &compact}) {
    layout->container->SetActive(false);
    layout->requestButton->Clicked.Add(*this, [this] { commandHandler->OpenRequests(); });
    layout->takeButton->Clicked.Add(*this, [this] { commandHandler->OpenStorage(); });
  }
  if (!warehouse) return;
  UpdateView();
  for (auto* changed :
       {&warehouse->OnResourceRequested, &warehouse->OnValidate, &warehouse->OnIncomingDonationsEmpty}) {
    changed->Add(*this, [this] { UpdateView(); });
  }
  provider->ButtonsUpdated.Add(*this, [this](const auto&) { UpdateView(); });
}

void RequestController::UpdateView() {
  inCompactMode = provider->ButtonsCount() > 0;
  fullSize.container->SetActive(!inCompactMode);
  compact.container->SetActive(inCompactMode);
  const bool hasGifts = warehouse->State().HasIncomingDonations();
  const bool canAsk = warehouse->IsRequestAvailableByTime();
  Shown().takeButton->Object().SetActive(hasGifts);
  Shown().requestButton->Object().SetActive(!hasGifts && canAsk);
  Shown().requestLocked->SetActive(!hasGifts && !canAsk);
  UpdateByTime();
}

void RequestController::OnFrame() {
  if (!warehouse) return;
  updateTimer -= Engine::The<Engine::Clock>().RealFrameTime();
  if (updateTimer <= 0) UpdateByTime();
}

void RequestController::UpdateByTime() {
  constexpr float kUpdatePeriod = 1;
  updateTimer = kUpdatePeriod;
  if (Shown().requestLocked->IsActive()) {
    const std::int64_t remaining = warehouse->State().RequestBlockingTime() - TimeModule::ActualTime();
    if (remaining < 0) return UpdateView();
    timerText->SetText(GameCore::DateUtils::SecondsToHHMMSS(remaining));
  } else if (Shown().takeButton->Object().IsActive()) {
    warehouse->ValidateIncomingDonations();
    if (!warehouse->State().HasIncomingDonations()) UpdateView();
  }
}

}  // namespace Quenvale::Clans
