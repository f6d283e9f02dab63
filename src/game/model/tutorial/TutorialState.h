#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/model/configuration/TutorialConfig.h"
#include "game/model/saving/ISaveManager.h"
#include "scene/Ref.h"

namespace Quenvale::Emberfield::UI::Tutorial {
class TutorialCanvas;
}

namespace Quenvale::Emberfield::Model::Tutorial {

// How far the player is in a step.
struct TutorialStepInfo {
  explicit TutorialStepInfo(const TutorialStepData& data) : Data(&data) {}

  TutorialTriggerKey Trigger() const { return Data->Trigger; }
  TutorialTriggerKey Event() const { return Data->Event; }

  const TutorialStepData* Data;
  Engine::Ref<UI::Tutorial::TutorialCanvas> Canvas;  // null if the step shows nothing
  std::int64_t CompleteTime = 0;                     // TimeModule::TotalTime when its time is up
  bool IsStarted = false;
};

struct TutorialEpisodeInfo {
  TutorialEpisodeInfo(const TutorialEpisodeData& data, std::int32_t index);

  const TutorialEpisodeData* Data;
  std::int32_t Index;  // in the settings
  std::vector<TutorialStepInfo> Steps;
  TutorialStepInfo* CurrentStep = nullptr;  // null before the episode has started
  bool IsStarted = false;
  bool IsComplete = false;
};

// How far the player is in the tutorial. Nothing about steps is saved: an interrupted episode starts again.
class TutorialState final : public ISaveObserver {
 public:
  explicit TutorialState(const TutorialConfig& config);

  std::string Key() const override { return "tutorial_state"; }
  void ReadSave(const Engine::Json& data) override;
  Engine::Json CreateSave() override;

  std::vector<TutorialEpisodeInfo> Episodes;  // in the order of the settings
  TutorialEpisodeInfo* CurrentEpisode = nullptr;
  bool IsStarted = false;
  bool IsComplete = false;
};

}  // namespace Quenvale::Emberfield::Model::Tutorial
