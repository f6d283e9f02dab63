#pragma once

#include <memory>

#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "libs/ui/ValueEvents.h"

namespace Quenvale::GameCore {

// Whether the player allows push notifications. Here they always are; a platform that asks the player has a
// service of its own.
class NotificationAuthorizationService {
 public:
  virtual ~NotificationAuthorizationService() = default;

  static NotificationAuthorizationService& Instance();
  static void DisposeInstance();  // the next call makes a new one

  virtual bool IsAuthorized() const { return true; }
  virtual void RequestAuthorization(bool openPlatformSettings, const Block<>& onSuccess,
                                    const FailBlock& onFail);
  // An empty one where there are no push messages.
  virtual void GetToken(const Block<std::string>& onSuccess, const FailBlock& onFail);

  BoolValueEvent& OnAuthorizationChanged() { return onAuthorizationChanged; }
  StringValueEvent& OnTokenChanged() { return onTokenChanged; }

  // With what ToJson gave the last time.
  void Initialize(const Engine::Json& node);
  bool Initialized() const { return initialized; }
  bool PreviouslyAuthorized() const { return previouslyAuthorized; }
  void FromJson(const Engine::Json& node);
  Engine::Json ToJson() const;

 private:
  bool initialized = false;
  bool previouslyAuthorized = false;
  BoolValueEvent onAuthorizationChanged;
  StringValueEvent onTokenChanged;
};

namespace NotificationAuthorizationServiceFactory {
std::unique_ptr<NotificationAuthorizationService> Create();
}

}  // namespace Quenvale::GameCore
