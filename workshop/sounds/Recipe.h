#pragma once

#include <filesystem>
#include <utility>
#include <vector>

namespace Sounds {

// A value that changes with time: straight lines between points of (seconds, value).
struct Curve {
  std::vector<std::pair<double, double>> points;

  double At(double seconds) const;
};

enum class Wave { Sine, Triangle, Square, Saw, Noise, String };

// One oscillator with its envelope and filters. README.md says what each value means.
struct Layer {
  Wave wave = Wave::Sine;
  double volume = 1;
  double start = 0;
  double attack = 0.002;
  double decay = 0.2;
  double sustain = 0;
  double release = 0.05;
  double detune = 0;     // cents
  Curve bend{{{0, 0}}};  // semitones
  Curve lowPass;         // octaves above 1 Hz, as the ear counts; no points: no filter
  Curve highPass;
};

struct Note {
  double pitch;  // Hz
  double start;
  double length;
  double volume;
};

struct Instrument {
  std::vector<Layer> layers;
  std::vector<Note> notes;  // all that it plays
  double volume = 1;
  double pan = 0;
  double reverb = 0;
  double echoTime = 0;
  double echoVolume = 0;
};

struct Recipe {
  std::vector<Instrument> instruments;
  double loopLength = 0;  // seconds; 0 if the sound isn't repeated
  double hall = 1;
  double saturation = 0;
  double loudness = -20;
};

// Throws errors that name their place in the file.
Recipe ReadRecipe(const std::filesystem::path& file);

}  // namespace Sounds
