#pragma once

#include "Samples.h"

namespace Sounds {

// Lets through what lies below or above a frequency; 12 dB an octave.
class Filter {
 public:
  void SetFrequency(double hertz);
  double Low(double input);
  double High(double input);

 private:
  double slope = 0;
  double band = 0;
  double low = 0;
};

// Each return is softer by `volume` and comes from the other side.
void AddEcho(Samples& samples, double seconds, double volume);

// What a hall answers; `seconds` is the time in which it falls silent.
Samples Reverb(const Samples& samples, double seconds);

// Rounds the peaks off, as a warm amplifier does. Peaks stay at 1.
void Saturate(Samples& samples, double amount);

// As broadcasters measure it (ITU-R BS.1770), in LUFS: that of the loudest 0.4 seconds.
double Loudness(const Samples& samples);
// The same for music that goes on: that of all of it.
double MeanLoudness(const Samples& samples);

float Peak(const Samples& samples);
void Scale(Samples& samples, double factor);

}  // namespace Sounds
