#pragma once

#include "canvas/CanvasGroup.h"
#include "retention/daily/ProgressLineController.h"
#include "retention/daily/ProgressStageController.h"
#include "retention/daily/StagesSpawnController.h"
#include "ui/screens/panels/CorePanel.h"
#include "ui/widgets/CatalogSpriteView.h"
#include "widgets/Toggle.h"

namespace Quenvale::GameCore::Features::DailyLogin {

// The days of the daily login, one below the other; or side by side, if its template has a progress line.
class DailyLoginPanel final : public Screens::Panels::CorePanel {
 public:
  // The content is hidden while another view shows one of the rewards.
  void SetContentShown(bool shown);

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnStart() override;

 private:
  void OnFrame() override;
  void HidePushSwitch();
  void ShowTexts();
  void ShowTimer();
  void UpdateViews();
  void ShowNextBigDay();
  void CloseWhenAllIsTaken();
  bool IsHorizontal() const { return static_cast<bool>(progressLine); }
  void ScrollToCurrentDay();

  Engine::Ref<Views::CatalogSpriteView> background;
  Engine::Ref<Engine::CanvasGroup> contentGroup;
  Engine::Ref<Engine::SceneObject> timerIcon;
  Engine::Ref<Engine::Text> timerText;
  Engine::Ref<Engine::Text> titleText;
  Engine::Ref<Engine::Text> descriptionText;
  Engine::Ref<Engine::SceneObject> pushContainer;
  Engine::Ref<Engine::Toggle> pushToggle;
  Engine::Ref<Engine::Text> pushText;
  Engine::Ref<Engine::ScrollView> scrollView;
  Engine::Ref<StagesSpawnController> stages;
  Engine::OptionalRef<StageItemController> nextBigDay;  // below the list, for the player to look forward to
  // Seconds from taking the day's reward until the panel closes by itself. It doesn't if this is 0, or if a
  // missed reward could still be had then.
  float closingTime = 0;
  Engine::OptionalRef<ProgressLineController> progressLine;
  Engine::OptionalRef<ProgressStageController> progressStage;

  DailyLoginFeature* feature = nullptr;
  std::int32_t shownDay = 0;
  std::int64_t shownSeconds = 0;  // that are left
};

}  // namespace Quenvale::GameCore::Features::DailyLogin
