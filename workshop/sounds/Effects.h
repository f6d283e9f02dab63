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

// Adds an echo every `seconds`, each softer by the factor `volume` and from the other side.
void AddEcho(Samples& samples, double seconds, double volume);

// The echo of a hall, without the sound itself. It falls silent within `seconds`.
Samples Reverb(const Samples& samples, double seconds);

// Rounds the peaks off, as a warm amplifier does, and brings the highest to 1. Does nothing if `amount` is 0.
void Saturate(Samples& samples, double amount);

// The loudness of the loudest 0.4 seconds in LUFS, as broadcasters measure it (ITU-R BS.1770).
double Loudness(const Samples& samples);
// The mean loudness of all samples, for music that is repeated.
double MeanLoudness(const Samples& samples);

float Peak(const Samples& samples);
void Scale(Samples& samples, double factor);

}  // namespace Sounds
