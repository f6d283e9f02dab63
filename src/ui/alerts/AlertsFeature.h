#pragma once

#include <memory>
#include <vector>

#include "core/features/Feature.h"
#include "core/host/HostedFeatures.h"
#include "ui/alerts/Alert.h"
#include "ui/alerts/CoreAlertsParams.h"
#include "ui/alerts/bonus/AwardsConfig.h"
#include "ui/alerts/information/AdditionalInformationAlertParams.h"

namespace Quenvale::GameCore::Features::Alerts {

class AlertController;
class AnyAlertView;

struct AlertsFeatureConfig {
  Engine::Settings<CoreAlertsParams> alertsParams;
  AwardsConfig awardsConfig;
  AdditionalInformationAlertParams additionalInformationAlertParams;

  void Describe(Engine::Fields& field) {
    ENGINE_FIELDS(field, alertsParams, awardsConfig, additionalInformationAlertParams);
  }
};

// Shows the dialogs of the whole system one at a time, in the order in which they were asked for.
class AlertsFeature final : public Feature, public IHostAlerts {
 public:
  explicit AlertsFeature(AlertsFeatureConfig config);
  ~AlertsFeature() override;

  // These two ignore null. A foreground alert is shown at once, on top of all others.
  void AddAlert(std::shared_ptr<Alert> alert);
  void AddForegroundAlert(std::shared_ptr<Alert> alert);
  void AddErrorAlert(const std::string& title, const std::string& desc, const std::string& button,
                     Block<> onAccept, std::int64_t code) override;

  // For the alert's view, which hides itself: makes room for the next alert.
  void HideAlert(const std::shared_ptr<Alert>& alert);
  // These destroy what is shown; then the queue goes on. The views get OnClosedFromOutside instead of an
  // answer.
  void HideLastAlert();
  void CloseAllAlerts();

  // Holds back alerts of these kinds that are not shown yet, until the same blocker is removed.
  bool AddBlocker(const void* blocker, AlertKinds kindsToBlock);
  bool RemoveBlocker(const void* blocker);
  bool HasBlockers(AlertKinds kinds) const;

  bool IsHasAnyAlert() const { return !activeAlerts.empty(); }
  // Hide the shown alerts, and show them again. The queue still waits for them.
  void HideAlerts();
  void ShowAlerts();

  // The parent of the alerts' views. The queue waits until there is one.
  const Engine::Ref<Engine::SceneObject>& Root() const { return root; }
  void SetRoot(Engine::Ref<Engine::SceneObject> newRoot) override;
  const AlertsFeatureConfig& Config() const { return config; }

  void AddFactory(std::shared_ptr<IAlertControllerFactory> factory);
  // Keeps an inactive view for a later alert.
  void ReturnController(AlertController& controller);

 protected:
  Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage) override;

 private:
  struct ActiveAlert {
    std::shared_ptr<Alert> alert;
    Engine::Ref<AlertController> controller;
    bool hidden = false;
  };
  struct AlertBlocker {
    AlertKinds kindsToBlock;
    const void* blocker;
  };

  void ShowNextAlert();
  // Null if nobody has a view for the alert.
  Engine::Ref<AlertController> GetController(const std::shared_ptr<Alert>& alert);
  Engine::Ref<AlertController> CreateController(const AnyAlertView& view, const Alert& alert);
  Engine::Ref<AlertController> TakeIdleController(const Alert& alert);
  void ActivateAlert(std::shared_ptr<Alert> alert, AlertController& controller);

  AlertsFeatureConfig config;
  Engine::Ref<Engine::SceneObject> root;
  std::vector<std::shared_ptr<IAlertControllerFactory>> factories;
  std::vector<std::shared_ptr<Alert>> alertsQueue;
  std::vector<ActiveAlert> activeAlerts;
  std::vector<AlertBlocker> blockers;
  std::vector<Engine::Ref<AlertController>> idleControllers;  // the one that waited longest comes first
};

struct AlertsFeatureExtensions {
  static AlertsFeature* Alerts(const IFeatureStorage& storage) {
    return storage.FindFeature<AlertsFeature>();
  }
};

}  // namespace Quenvale::GameCore::Features::Alerts
