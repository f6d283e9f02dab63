#pragma once

#include <memory>

#include "core/results/Callbacks.h"
#include "data/Json.h"
#include "libs/ui/ValueEvents.h"

namespace Quenvale::GameCore {

// Tells whether the player allows push notifications. This class always says yes; a platform that asks the
// player needs a subclass.
class NotificationAuthorizationService {
 public:
  virtual ~NotificationAuthorizationService() = default;

  static NotificationAuthorizationService& Instance();
  static void DisposeInstance();  // the next call of Instance makes a new one

  virtual bool IsAuthorized() const { return true; }
  virtual void RequestAuthorization(bool openPlatformSettings, const Block<>& onSuccess,
                                    const FailBlock& onFail);
  // Gives an empty token if there are no push messages.
  virtual void GetToken(const Block<std::string>& onSuccess, const FailBlock& onFail);

  BoolValueEvent& OnAuthorizationChanged() { return onAuthorizationChanged; }
  StringValueEvent& OnTokenChanged() { return onTokenChanged; }

  // `node` is the last result of ToJson.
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
