#include "Synthesizer.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <numbers>
#include <numeric>
#include <random>
#include <stdexcept>

#include "Effects.h"

namespace Sounds {
namespace {

// Pitch and filters follow their curves in steps of this many samples; finer steps can't be heard.
constexpr int kControlStep = 16;

class Noise {
 public:
  explicit Noise(std::uint32_t seed) : random(seed) {}
  double Next() { return 2.0 * random() / std::minstd_rand::max() - 1; }

 private:
  std::minstd_rand random;
};

// A plucked string: noise runs round and round in a delay line as long as one oscillation, and grows duller
// with each round.
class PluckedString {
 public:
  PluckedString(double pitch, Noise noise) {
    // Next averages neighbours, which delays by half a sample. An all-pass filter adds the fraction that
    // whole samples leave.
    const double length = kRate / pitch - 0.5;
    line.resize(static_cast<std::size_t>(std::max(2.0, length - 0.1)));
    const double rest = length - line.size();
    tuning = (1 - rest) / (1 + rest);
    double soft = 0;
    for (double& value : line) value = soft += 0.35 * (noise.Next() - soft);  // as plucked by a finger
    // An offset would stay in the line for long, and a string swings around its resting place.
    const double offset = std::accumulate(line.begin(), line.end(), 0.0) / line.size();
    for (double& value : line) value -= offset;
  }

  double Next() {
    const double output = line[at];
    const double dull = 0.4985 * (output + last);
    last = output;
    const double tuned = tuning * (dull - tunedLast) + dullLast;
    dullLast = dull;
    tunedLast = tuned;
    line[at] = tuned;
    at = (at + 1) % line.size();
    return 2 * output;
  }

 private:
  std::vector<double> line;
  std::size_t at = 0;
  double tuning = 0;
  double last = 0;
  double dullLast = 0;
  double tunedLast = 0;
};

// Rounds off the jump of a square or saw wave, which would add false tones.
double Corner(double phase, double step) {
  if (phase < step) return -std::pow(1 - phase / step, 2);
  if (phase > 1 - step) return std::pow(1 - (1 - phase) / step, 2);
  return 0;
}

class Oscillator {
 public:
  Oscillator(Wave wave, double pitch, std::uint32_t seed)
      : wave(wave), noise(seed), string(wave == Wave::String ? pitch : 440, noise) {}

  double Next(double pitch) {
    const double step = pitch / kRate;
    phase += step;
    phase -= std::floor(phase);
    const double half = phase < 0.5 ? phase + 0.5 : phase - 0.5;
    switch (wave) {
      case Wave::Sine:
        return std::sin(2 * std::numbers::pi * phase);
      case Wave::Triangle:
        return 4 * std::abs(std::abs(phase - 0.25) - 0.5) - 1;
      case Wave::Square:
        return (phase < 0.5 ? 1 : -1) - Corner(half, step) + Corner(phase, step);
      case Wave::Saw:
        return 2 * half - 1 - Corner(half, step);
      case Wave::Noise:
        return noise.Next();
      case Wave::String:
        return string.Next();
    }
    return 0;
  }

 private:
  Wave wave;
  double phase = 0;
  Noise noise;
  PluckedString string;
};

// How long a layer sounds. Without a sustained level it rings out, however short its note.
double Duration(const Layer& layer, const Note& note) {
  return layer.sustain > 0 ? note.length + layer.release : layer.attack + layer.decay;
}

double Envelope(const Layer& layer, const Note& note, double seconds) {
  if (layer.sustain > 0 && seconds > note.length) {
    const double left = std::max(0.0, 1 - (seconds - note.length) / layer.release);
    return Envelope(layer, note, note.length) * left * left;
  }
  if (seconds < layer.attack) return seconds / layer.attack;
  const double left = std::max(0.0, 1 - (seconds - layer.attack) / layer.decay);
  return layer.sustain + (1 - layer.sustain) * left * left * left;
}

// Adds one layer of one note. A layer with `detune` needs two voices, one mostly on each side.
void AddVoice(const Layer& layer, const Note& note, double cents, Sample sides, std::uint32_t seed,
              Samples& mix) {
  const double detuned = note.pitch * std::exp2(cents / 1200);
  Oscillator oscillator(layer.wave, detuned * std::exp2(layer.bend.At(0) / 12), seed);
  Filter low, high;
  const auto begin = static_cast<std::size_t>((note.start + layer.start) * kRate);
  const auto count = static_cast<std::size_t>(Duration(layer, note) * kRate);
  double pitch = 0;
  for (std::size_t i = 0; i < count; ++i) {
    const double seconds = double(i) / kRate;
    if (i % kControlStep == 0) {
      pitch = detuned * std::exp2(layer.bend.At(seconds) / 12);
      if (!layer.lowPass.points.empty()) low.SetFrequency(std::exp2(layer.lowPass.At(seconds)));
      if (!layer.highPass.points.empty()) high.SetFrequency(std::exp2(layer.highPass.At(seconds)));
    }
    double value = oscillator.Next(pitch);
    if (!layer.lowPass.points.empty()) value = low.Low(value);
    if (!layer.highPass.points.empty()) value = high.High(value);
    value *= layer.volume * note.volume * Envelope(layer, note, seconds);
    mix[begin + i].left += value * sides.left;
    mix[begin + i].right += value * sides.right;
  }
}

double End(const Instrument& instrument) {
  double end = 0;
  for (const Note& note : instrument.notes) {
    for (const Layer& layer : instrument.layers) {
      end = std::max(end, note.start + layer.start + Duration(layer, note));
    }
  }
  return end;
}

// The time in which the echo falls by 60 dB.
double EchoTail(const Instrument& instrument) {
  if (instrument.echoVolume == 0) return 0;
  return instrument.echoTime * std::ceil(std::log(0.001) / std::log(instrument.echoVolume));
}

Samples Play(const Instrument& instrument, std::size_t length) {
  Samples samples(length);
  std::uint32_t seed = 1;
  for (const Note& note : instrument.notes) {
    for (const Layer& layer : instrument.layers) {
      if (layer.detune == 0) {
        AddVoice(layer, note, 0, {1, 1}, ++seed, samples);
      } else {
        AddVoice(layer, note, layer.detune / 2, {1, 0.3f}, ++seed, samples);
        AddVoice(layer, note, -layer.detune / 2, {0.3f, 1}, ++seed, samples);
      }
    }
  }
  if (instrument.echoVolume > 0) AddEcho(samples, instrument.echoTime, instrument.echoVolume);
  const double right = (instrument.pan + 1) / 2;
  for (Sample& sample : samples) {
    sample.left *= instrument.volume * std::sqrt(2 * (1 - right));
    sample.right *= instrument.volume * std::sqrt(2 * right);
  }
  return samples;
}

void Add(const Samples& samples, double volume, Samples& mix) {
  for (std::size_t i = 0; i < mix.size(); ++i) {
    mix[i].left += volume * samples[i].left;
    mix[i].right += volume * samples[i].right;
  }
}

// Adds what rings on after the end of a loop to its start, so that nobody hears the seam.
void WrapAround(Samples& samples, std::size_t length) {
  for (std::size_t i = length; i < samples.size(); ++i) {
    samples[i % length].left += samples[i].left;
    samples[i % length].right += samples[i].right;
  }
  samples.resize(length);
}

// Cuts off the end that nobody can hear, and fades out the last moment, so that it doesn't click.
void Trim(Samples& samples) {
  const float audible = Peak(samples) * 0.001f;
  while (!samples.empty() &&
         std::max(std::abs(samples.back().left), std::abs(samples.back().right)) < audible) {
    samples.pop_back();
  }
  const std::size_t fade = std::min<std::size_t>(samples.size(), kRate / 100);
  for (std::size_t i = 0; i < fade; ++i) {
    Sample& sample = samples[samples.size() - 1 - i];
    sample = {sample.left * i / fade, sample.right * i / fade};
  }
}

}  // namespace

Samples Render(const Recipe& recipe) {
  double end = recipe.loopLength;
  for (const Instrument& instrument : recipe.instruments) {
    end = std::max(end, End(instrument) + EchoTail(instrument));
  }
  const auto length = static_cast<std::size_t>((end + recipe.hall) * kRate);

  Samples mix(length);
  Samples intoHall(length);
  for (const Instrument& instrument : recipe.instruments) {
    const Samples samples = Play(instrument, length);
    Add(samples, 1, mix);
    Add(samples, instrument.reverb, intoHall);
  }
  Add(Reverb(intoHall, recipe.hall), 1, mix);

  if (recipe.loopLength > 0) WrapAround(mix, static_cast<std::size_t>(recipe.loopLength * kRate));
  Saturate(mix, recipe.saturation);
  if (recipe.loopLength == 0) Trim(mix);
  if (Peak(mix) == 0) throw std::runtime_error("nothing can be heard");

  const double loudness = recipe.loopLength > 0 ? MeanLoudness(mix) : Loudness(mix);
  Scale(mix, std::pow(10, (recipe.loudness - loudness) / 20));
  if (Peak(mix) > 1) {
    throw std::runtime_error(
        fmt::format("loudness: {} dB is {:.1f} dB too much for its peaks; lower it, or saturate",
                    recipe.loudness, 20 * std::log10(Peak(mix))));
  }
  return mix;
}

}  // namespace Sounds
