#include "game/model/tutorial/TutorialState.h"

#include <algorithm>

#include "game/model/saving/SaveHelper.h"

namespace Quenvale::Emberfield::Model::Tutorial {
namespace {

struct Progress {
  bool isStarted = false;
  bool isComplete = false;

  void Describe(Engine::Fields& field) {
    field("is_started", isStarted);
    field("is_complete", isComplete);
  }
};

struct SavedEpisode {
  std::string id;
  Progress progress;

  void Describe(Engine::Fields& field) {
    field("tutorial_id", id);
    field("tutorial_episode", progress);
  }
};

struct SavedTutorial {
  Progress progress;
  std::vector<SavedEpisode> episodes;

  void Describe(Engine::Fields& field) {
    progress.Describe(field);
    field("tutorial_episodes", episodes);
  }
};

}  // namespace

TutorialEpisodeInfo::TutorialEpisodeInfo(const TutorialEpisodeData& data, std::int32_t index)
    : Data(&data), Index(index), Steps(data.StepDatas.begin(), data.StepDatas.end()) {}

TutorialState::TutorialState(const TutorialConfig& config) {
  for (const TutorialEpisodeData& data : config.Episodes) {
    Episodes.emplace_back(data, static_cast<std::int32_t>(Episodes.size()));
  }
}

void TutorialState::ReadSave(const Engine::Json& data) {
  if (data.IsNothing()) return;
  SavedTutorial saved;
  SaveHelper::Read(data, saved, Key());
  IsStarted = saved.progress.isStarted;
  IsComplete = saved.progress.isComplete;
  for (const auto& [id, progress] : saved.episodes) {
    const auto episode =
        std::ranges::find(Episodes, id, [](const TutorialEpisodeInfo& info) { return info.Data->Id(); });
    if (episode == Episodes.end()) continue;  // of another version
    episode->IsStarted = progress.isStarted;
    episode->IsComplete = progress.isComplete;
  }
}

Engine::Json TutorialState::CreateSave() {
  SavedTutorial saved{{IsStarted, IsComplete}, {}};
  for (const TutorialEpisodeInfo& episode : Episodes) {
    saved.episodes.push_back({episode.Data->Id(), {episode.IsStarted, episode.IsComplete}});
  }
  return SaveHelper::Write(saved);
}

}  // namespace Quenvale::Emberfield::Model::Tutorial
