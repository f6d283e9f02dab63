#include "game/model/sound/SoundManager.h"

#include "core/host/QVGC.h"
#include "game/model/IGameMediator.h"
#include "game/model/configuration/Configuration.h"
#include "ui/settings/SettingsFeature.h"

namespace Quenvale::Emberfield::Model {

Engine::Task<> SoundManager::Initialize() {
  config = gameMediator.Configuration().GetConfig<SoundConfig>();
  auto& settings =
      *GameCore::Features::Settings::SettingsFeatureExtensions::Settings(*GameCore::QVGC::Features());
  settings.OnMusicChanged.Add(*this, &SoundManager::OnMusicStateChange);
  settings.OnSfxChanged.Add(*this, &SoundManager::OnSoundStateChange);
  co_return;
}

void SoundManager::PlaySound(SoundType type) {
  OnPlaySound.Raise(config->GetSound(type));
}

void SoundManager::PlayMusic(SoundType type) {
  OnPlyaMusic.Raise(config->GetSound(type));
}

void SoundManager::PlayTapSound() {
  OnPlaySound.Raise(config->GetRandomTapSound());
}

}  // namespace Quenvale::Emberfield::Model
