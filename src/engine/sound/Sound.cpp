#include "sound/Sound.h"

#include <SDL.h>
#include <dlfcn.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "application/Application.h"
#include "application/Log.h"
#include "data/Assets.h"
#include "frame/Clock.h"
#include "frame/FrameLoop.h"
#include "sound/SoundName.h"

namespace Engine {
namespace {

constexpr int kChannelCount = 24;
constexpr int kMostCopies = 5;          // of one effect at once
constexpr double kSameMoment = 0.025;   // seconds
constexpr int kBufferedSamples = 1024;  // 23 ms, so that a tap is heard when it is seen

constexpr int kSamplesPerSecond = 44100;
constexpr int kBytesPerSecond = kSamplesPerSecond * 4;  // two channels of 16 bits

constexpr double kFanfare = 0.9;  // seconds; an effect of this length or more is a fanfare
constexpr double kRest = 10;      // seconds until a fanfare has its full volume again
constexpr double kSoftest = 0.1;

int Milliseconds(float seconds) {
  return std::max(0, int(std::lround(seconds * 1000)));
}

int MixerVolume(float volume) {
  return int(std::lround(std::clamp(volume, 0.0f, 1.0f) * MIX_MAX_VOLUME));
}

// Fanfares that are soon repeated are softer: a boss can come every three seconds.
float SharePlayed(const Mix_Chunk& effect, double sinceLast) {
  if (effect.alen < kFanfare * kBytesPerSecond) return 1;
  return static_cast<float>(std::clamp(sinceLast / kRest, kSoftest, 1.0));
}

void IgnoreAlsaError(const char*, int, const char*, int, const char*, ...) {}

// Without a sound card, ALSA fills standard error. Not every SDL comes with ALSA, so its function is looked
// up.
void SilenceAlsa() {
  using SetHandler = int (*)(decltype(&IgnoreAlsaError));
  void* function = dlsym(RTLD_DEFAULT, "snd_lib_error_set_handler");
  if (function) reinterpret_cast<SetHandler>(function)(IgnoreAlsaError);
}

}  // namespace

Sound::Sound() {
  if (Application::Current().GetOptions().headless) return;
  SilenceAlsa();
  if (SDL_InitSubSystem(SDL_INIT_AUDIO) != 0) {
    Log::Info("Sound", fmt::format("No device, so nothing is heard: {}", SDL_GetError()));
    return;
  }
  if (Mix_OpenAudio(kSamplesPerSecond, AUDIO_S16SYS, 2, kBufferedSamples) != 0) {
    // SDL's audio stays open until the game ends: closing it takes a tenth of a second.
    Log::Info("Sound", fmt::format("No device, so nothing is heard: {}", Mix_GetError()));
    return;
  }
  hasDevice = true;
  Mix_AllocateChannels(kChannelCount);
  ApplyVolumes();  // the mixer may have those of an earlier Sound
  The<FrameLoop>().PreUpdate.Add(*this, &Sound::StartWaitingMusic);
}

Sound::~Sound() {
  if (hasDevice) {
    Mix_HaltMusic();  // freeing music that fades out would wait for its end
    stream.reset();
    effects.clear();
    Mix_CloseAudio();
  }
  if (SDL_WasInit(SDL_INIT_AUDIO)) SDL_QuitSubSystem(SDL_INIT_AUDIO);
}

void Sound::Play(std::string_view name, float volume) {
  if (name.empty() || effectsMuted || paused) return;
  Effect& effect = Find(name);
  ++effect.timesPlayed;
  if (!effect.chunk) return;

  // Ten coins that land together would sound like one, ten times as loud.
  const double now = The<Clock>().RealTime();
  const double sinceLast = now - effect.startedAt;
  if (sinceLast < kSameMoment) return;
  effect.startedAt = now;

  const int channel = ChannelFor(effect);
  Mix_HaltChannel(channel);
  Mix_GroupChannel(channel, effect.number);
  Mix_Volume(channel, MixerVolume(volume * SharePlayed(*effect.chunk, sinceLast)));
  Mix_PlayChannel(channel, effect.chunk.get(), 0);
}

void Sound::PlayMusic(std::string_view name, float fadeSeconds) {
  if (name == music) return;
  music = name;
  musicFade = fadeSeconds;
  musicWaits = true;
  if (hasDevice) Mix_FadeOutMusic(Milliseconds(fadeSeconds));
  StartWaitingMusic();
}

void Sound::StartWaitingMusic() {
  if (!musicWaits || paused || (hasDevice && Mix_PlayingMusic())) return;
  musicWaits = false;
  stream.reset();
  if (music.empty()) return;
  const std::filesystem::path file = FileOf(music);
  if (!hasDevice || file.empty()) return;

  // Music is read from its file while it plays, since a minute would take ten megabytes.
  stream.reset(Mix_LoadMUS(file.string().c_str()));
  if (!stream) return ReportOnce(music, Mix_GetError());
  Mix_FadeInMusic(stream.get(), -1, Milliseconds(musicFade));
}

void Sound::SetMusicMuted(bool muted) {
  musicMuted = muted;
  ApplyVolumes();
}

void Sound::SetEffectsMuted(bool muted) {
  effectsMuted = muted;
  ApplyVolumes();
}

void Sound::ApplyVolumes() {
  if (!hasDevice) return;
  Mix_VolumeMusic(musicMuted ? 0 : MIX_MAX_VOLUME);
  Mix_MasterVolume(effectsMuted ? 0 : MIX_MAX_VOLUME);
}

void Sound::SetPaused(bool paused) {
  this->paused = paused;
  if (!hasDevice) return;
  if (paused) {
    Mix_Pause(-1);
    Mix_PauseMusic();
  } else {
    Mix_Resume(-1);
    Mix_ResumeMusic();
  }
}

int Sound::TimesPlayed(std::string_view name) const {
  const auto found = effects.find(name);
  return found == effects.end() ? 0 : found->second.timesPlayed;
}

Sound::Effect& Sound::Find(std::string_view name) {
  if (const auto found = effects.find(name); found != effects.end()) return found->second;

  Effect& effect = effects[std::string(name)];
  effect.number = int(effects.size());
  const std::filesystem::path file = FileOf(name);
  if (!hasDevice || file.empty()) return effect;
  effect.chunk.reset(Mix_LoadWAV(file.string().c_str()));
  if (!effect.chunk) ReportOnce(name, Mix_GetError());
  return effect;
}

// A free channel. If there is none, or the effect has enough copies already, that of its oldest copy, or else
// of the oldest effect.
int Sound::ChannelFor(const Effect& effect) const {
  int copies = 0;
  for (int channel = 0; channel < kChannelCount; ++channel) {
    copies += Mix_Playing(channel) && Mix_GetChunk(channel) == effect.chunk.get();
  }
  const int free = copies < kMostCopies ? Mix_GroupAvailable(-1) : -1;
  if (free >= 0) return free;
  const int oldestCopy = Mix_GroupOldest(effect.number);
  return oldestCopy >= 0 ? oldestCopy : std::max(0, Mix_GroupOldest(-1));
}

std::filesystem::path Sound::FileOf(std::string_view name) {
  if (Application::Current().GetOptions().assetFolder.empty()) return {};
  const std::string file = FindSoundFile(name);
  if (!file.empty()) return AssetPath(file);
  ReportOnce(name, "its file is missing");
  return {};
}

void Sound::ReportOnce(std::string_view name, std::string_view problem) {
  if (reported.emplace(name).second)
    Log::Error("Sound", fmt::format("\"{}\" stays silent: {}", name, problem));
}

}  // namespace Engine
