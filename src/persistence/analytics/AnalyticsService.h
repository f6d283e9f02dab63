/*
 * Gives callers one interface to outside analytics services of different kinds. A concrete service
 * has to supply both forms of SendEvent; the store events, the profile calls, Init and ResumeApp
 * do nothing unless it overrides them. The switch and the two adapter pointers are kept here, so
 * that a service needs no code for them. Nothing in this class checks the switch before a call, so
 * the caller has to.
 */
#pragma once

#include <string>

#include "core/adapters/Commerce.h"
#include "data/Json.h"
#include "data/Settings.h"

namespace Quenvale::GameCore {
class IAnalyticsAdapter;
class IGameAdapter;
}  // namespace Quenvale::GameCore

namespace Quenvale::GameCore::Features::Analytics {

// Passes events on to one outside analytics service, in the form that it needs. The settings can switch it
// off.
class AnalyticsService : public Engine::SettingsObject {
 public:
  // A service that overrides this for settings of its own has to describe enabled as well, or the
  // switch is lost from its settings.
  void Describe(Engine::Fields& field) override { ENGINE_FIELDS(field, enabled); }
  bool Enabled() const { return enabled; }
  void SetEnabled(bool newEnabled) { enabled = newEnabled; }

  // Null before the game has started.
  IGameAdapter* GameAdapter() const { return gameAdapter; }
  // Keeps only the pointer and never deletes it, so the adapter has to outlive its use here.
  void SetGameAdapter(IGameAdapter* adapter) { gameAdapter = adapter; }
  IAnalyticsAdapter* AnalyticsAdapter() const { return analyticsAdapter; }
  void SetAnalyticsAdapter(IAnalyticsAdapter* adapter) { analyticsAdapter = adapter; }

  // The service's own part of the parameter file has this key.
  virtual std::string ConfigKey() const { return {}; }
  virtual void Init(const Engine::Json& config) {}
  virtual void ResumeApp() {}

  virtual void SendEvent(const std::string& name, const Engine::Json& parameters) = 0;
  virtual void SendEvent(const std::string& name) = 0;

  // The empty bodies from here on let a service ignore what it has no form for.
  virtual void ReportScreenViewEcommerceEvent(const CommerceScreenView& screenView) {}
  virtual void ReportProductCardViewEcommerceEvent(const CommerceProduct& product,
                                                   const CommerceScreenView& screenView) {}
  virtual void ReportProductDetailsViewEcommerceEvent(const CommerceProduct& product,
                                                      const CommerceReferrer& referrer) {}
  virtual void ReportBeginCheckoutEcommerceEvent(const CommerceOrder& order) {}
  virtual void ReportPurchaseEcommerceEvent(const CommerceOrder& order) {}

  virtual void AddNumberToUserProfile(const std::string& key, double number) {}
  virtual void AddStringToUserProfile(const std::string& key, const std::string& text) {}
  virtual void AddBoolToUserProfile(const std::string& key, bool flag) {}
  virtual void AddCounterToUserProfile(const std::string& key, double delta) {}
  virtual void ReportUserProfile() {}
  virtual void SetUserProfileId(const std::string& id) {}

 private:
  bool enabled = true;
  IGameAdapter* gameAdapter = nullptr;
  IAnalyticsAdapter* analyticsAdapter = nullptr;
};

}  // namespace Quenvale::GameCore::Features::Analytics
