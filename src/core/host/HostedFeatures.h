#pragma once

#include <cstdint>
#include <string>

#include "core/results/AsyncResult.h"
#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "frame/Task.h"
#include "scene/SceneObject.h"

// The interfaces through which the core uses features. It finds them with calls such as
// FindFeature<IHostAlerts>(), and each of them may be missing.
namespace Quenvale::GameCore {

class IAnalyticsAdapter;
class IGameAdapter;

class IHostAlerts {
 public:
  virtual ~IHostAlerts() = default;
  // Called before the feature is started, so that earlier errors can be shown as well.
  virtual void SetRoot(Engine::Ref<Engine::SceneObject> root) = 0;
  // The alert blocks everything until its only button is pressed. A code other than 0 is shown with the
  // description.
  virtual void AddErrorAlert(const std::string& title, const std::string& desc, const std::string& button,
                             Block<> onAccept, std::int64_t code) = 0;
};

class IHostBackend {
 public:
  virtual ~IHostBackend() = default;
  // After an error at the game's start, downloads newer files before the next attempt, since they may help.
  // Never throws. Does nothing unless the backend itself has started.
  virtual Engine::Task<> RenewFiles() = 0;
};

class IHostLocalization {
 public:
  virtual ~IHostLocalization() = default;
  virtual std::string Get(const std::string& key) const = 0;
  virtual bool IsChangeLanguageRequiredOnStartup(const std::string& locale) const = 0;
  virtual void SetChangeLanguageWasShowed(bool wasShowed) = 0;
};

class IHostNotifications {
 public:
  virtual ~IHostNotifications() = default;
  virtual void Inject(Engine::SceneObject& toastView) = 0;
};

class IHostBackPress {
 public:
  virtual ~IHostBackPress() = default;
  Engine::Event<> OnExit;  // the player leaves the game with the back key
  virtual void Enable() = 0;
};

class IHostScreens {
 public:
  virtual ~IHostScreens() = default;
  virtual void OpenClans() = 0;
  virtual void ShowClans() = 0;
  virtual void HideClans() = 0;
  virtual void OpenLanguages(Block<> onCloseAction) = 0;
};

class IHostChronometer {
 public:
  virtual ~IHostChronometer() = default;
  // Calls `onSuccess`. If the game has run too long without the server's time, first waits for the server.
  virtual void CheckOffline(Block<> onSuccess) = 0;
};

class IHostCoreDefaults {
 public:
  virtual ~IHostCoreDefaults() = default;
  virtual void ConnectWithGame(IGameAdapter* gameAdapter, IAnalyticsAdapter* analyticsAdapter) = 0;
};

class IHostGDPR {
 public:
  virtual ~IHostGDPR() = default;
  virtual void CheckForGDPR(Block<> onComplete, const std::string& playerId) = 0;
};

class IHostSave {
 public:
  virtual ~IHostSave() = default;
  virtual void PostInit() = 0;
  virtual void Tick(float dt) = 0;
  // Writes the whole save before it returns, since the program may end right after.
  virtual void SaveOnExit() = 0;
  virtual bool IsFirstLaunch() const = 0;
  virtual bool FirstTouched() const = 0;
  virtual void SetFirstTouched(bool firstTouched) = 0;
};

class IHostAppTracking {
 public:
  virtual ~IHostAppTracking() = default;
  virtual Engine::Task<> TryToStartInitRequest() = 0;
  // Whether the player has decided if he may be tracked. Ads may be loaded even if he has refused.
  virtual Engine::Task<bool> CanLoadAds() = 0;
};

class IHostAds {
 public:
  virtual ~IHostAds() = default;
  virtual bool IsRewardedAdsAvailable() const = 0;
  virtual Engine::Task<bool> TryToLoadRewardedAdsAsync() = 0;
};

class IHostAnalytics {
 public:
  virtual ~IHostAnalytics() = default;
  virtual void SetUserProfileId(const std::string& id) = 0;
  virtual void ReportHardware() = 0;
  virtual void ReportPostInstall() = 0;
  virtual void ReportFirstTouch(const std::string& playerId) = 0;
  // Sends the report before it returns, since the program ends right after.
  virtual void ReportQuit(const std::string& stackTrace) = 0;
};

}  // namespace Quenvale::GameCore
