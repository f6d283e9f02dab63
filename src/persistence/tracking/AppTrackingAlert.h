#pragma once

#include <utility>

#include "core/results/Callbacks.h"
#include "data/Fields.h"
#include "frame/TaskSource.h"
#include "libs/catalog/CatalogNamedSprite.h"
#include "persistence/tracking/AppTrackingAlertRequestStatus.h"
#include "ui/alerts/Alert.h"

namespace Quenvale::GameCore::Features::AppTracking {

// One request to allow tracking.
struct AppTrackingAlertQuery {
  Engine::TaskSource<AppTrackingAlertRequestStatus> CompletionSource;
  bool ShouldOpenSystemSettings = false;  // the player has refused before, and can only change that there
};

// Explains why the player should allow tracking, before the system asks him or its settings open.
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

// Settings in the alert's template.
struct AppTrackingAlertParams {
  std::string appNameKey;  // empty: the application's own name
  CatalogReferenceSprite iconSprite;

  void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, appNameKey, iconSprite); }
};

}  // namespace Quenvale::GameCore::Features::AppTracking
