#include "ui/settings/SettingsSavePanelController.h"

#include "core/host/QVGC.h"
#include "events/Bound.h"
#include "persistence/save/SaveFeature.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"

namespace Quenvale::GameCore::Features::Settings {
namespace {

const Engine::ComponentType<SettingsSavePanelController> settingsSavePanelControllerType;

}  // namespace

void SettingsSavePanelController::Describe(Engine::Fields& field) {
  ENGINE_FIELDS(field, androidSavedPanel, androidErrorPanel, androidSettingsButton);
}

void SettingsSavePanelController::OnCreated() {
  androidSettingsButton->Clicked.Add(*this, [this] { OnAndroidSettingsButtonClicked(); });
  QVGC::AppEvents()->AddAppResumeListener(*this);
  OpenPanels();
}

void SettingsSavePanelController::OnDestroyed() {
  QVGC::AppEvents()->RemoveAppResumeListener(*this);
}

void SettingsSavePanelController::OpenPanels() {
  const bool isConnected = QVGC::Features()->GetFeature<Save::SaveFeature>().CloudConnected();
  androidSavedPanel->SetActive(isConnected);
  androidErrorPanel->SetActive(!isConnected);
}

void SettingsSavePanelController::OnAndroidSettingsButtonClicked() {
  QVGC::Features()->GetFeature<Save::SaveFeature>().RestoreCloudConnection(
      Engine::Bound(*this, [this] { OpenPanels(); }), {});
}

}  // namespace Quenvale::GameCore::Features::Settings
