#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "data/Fields.h"
#include "frame/TaskSource.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "persistence/tracking/AppTrackingAlertRequestStatus.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::AppTracking {

// One time that the player is asked. The alert's answer leads to the end of it, which somebody waits for.
struct AppTrackingAlertQuery {
  Engine::TaskSource<AppTrackingAlertRequestStatus> CompletionSource;
  bool ShouldOpenSystemSettings = false;  // he has refused earlier: only there he can still allow it
};

// Explains why the system is about to ask.
struct AppTrackingAlert final : Alerts::Alert {
  AppTrackingAlert(AppTrackingAlertQuery query, Block<AppTrackingAlertQuery> approveHandler,
                   Block<AppTrackingAlertQuery> decisionDelayHandler)
      : handlerSubject(std::move(query)),
        approveHandler(std::move(approveHandler)),
        decisionDelayHandler(std::move(decisionDelayHandler)) {}

  void ApproveAuthorizationRequest() const {
    if (approveHandler) approveHandler(handlerSubject);
  }
  void DelayDecision() const {
    if (decisionDelayHandler) decisionDelayHandler(handlerSubject);
  }

 private:
  AppTrackingAlertQuery handlerSubject;
  Block<AppTrackingAlertQuery> approveHandler;
  Block<AppTrackingAlertQuery> decisionDelayHandler;
};

// What designers say of it.
struct AppTrackingAlertParams {
  std::string appNameKey;  // none: the application's own name
  CatalogReferenceSprite iconSprite;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, appNameKey, iconSprite); }
};

}  // namespace Quenvale::GameCore::Features::AppTracking
