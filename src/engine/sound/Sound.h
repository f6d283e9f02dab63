#pragma once

#include <SDL_mixer.h>

#include <cstdint>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <string_view>

#include "events/Lifetime.h"

namespace Engine {

// Plays the files below "sounds" in the asset folder, named by their path without the ending: "ui/click".
// Without a device, and in runs without a window, all of this works too, only nothing is heard.
class Sound {
 public:
  Sound();
  ~Sound();
  Sound(const Sound&) = delete;
  Sound& operator=(const Sound&) = delete;

  Lifetime lifetime;

  // An effect, beside all that sounds already; "" is silence. A fanfare that comes again within some seconds
  // is softer.
  void Play(std::string_view name, float volume = 1);

  // Reads an effect now, so that playing it for the first time takes no longer than later.
  void Prepare(std::string_view name) { Find(name); }

  // Music goes round until other music takes its place: the old fades out, then the new fades in.
  void PlayMusic(std::string_view name, float fadeSeconds = 1);
  void StopMusic(float fadeSeconds = 1) { PlayMusic({}, fadeSeconds); }

  bool MusicMuted() const { return musicMuted; }
  void SetMusicMuted(bool muted);
  void SetEffectsMuted(bool muted);

  // While the game rests: all stands still, and effects that are asked for meanwhile are left out.
  void SetPaused(bool paused);

  // For tests and scripts, also where nothing can be heard: how often an effect was played, neither muted nor
  // paused, and the music that was asked for last ("" for none).
  int TimesPlayed(std::string_view name) const;
  const std::string& Music() const { return music; }

 private:
  struct Free {
    void operator()(Mix_Chunk* chunk) const { Mix_FreeChunk(chunk); }
    void operator()(Mix_Music* music) const { Mix_FreeMusic(music); }
  };
  struct Effect {
    int number = 0;  // the mixer knows the channels that play it by this
    std::unique_ptr<Mix_Chunk, Free> chunk;
    double startedAt = -1000;  // in real time
    int timesPlayed = 0;
  };

  Effect& Find(std::string_view name);
  int ChannelFor(const Effect& effect) const;
  // Each frame: starts the next music when the last has faded out.
  void StartWaitingMusic();
  // Empty, and reported once, if there is no such file.
  std::filesystem::path FileOf(std::string_view name);
  void ReportOnce(std::string_view name, std::string_view problem);
  void ApplyVolumes();

  bool hasDevice = false;
  bool paused = false;
  bool musicMuted = false;
  bool effectsMuted = false;

  std::map<std::string, Effect, std::less<>> effects;
  std::set<std::string, std::less<>> reported;

  std::string music;
  float musicFade = 0;
  bool musicWaits = false;  // for the last one to fade out
  std::unique_ptr<Mix_Music, Free> stream;
};

}  // namespace Engine
