#include "Effects.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Sounds {
namespace {

// A delay that feeds back into itself; the returns grow duller, as walls swallow the highs first.
class Comb {
 public:
  Comb(int delay, double seconds) : line(delay), feedback(std::pow(0.001, delay / (seconds * kRate))) {}

  double Next(double input) {
    const double output = line[at];
    dull += 0.6 * (output - dull);
    line[at] = input + feedback * dull;
    at = (at + 1) % line.size();
    return output;
  }

 private:
  std::vector<double> line;
  double feedback;
  double dull = 0;
  std::size_t at = 0;
};

// Blurs single returns into a cloud without colouring it.
class Diffuser {
 public:
  explicit Diffuser(int delay) : line(delay) {}

  double Next(double input) {
    const double delayed = line[at];
    line[at] = input + 0.5 * delayed;
    at = (at + 1) % line.size();
    return delayed - 0.5 * line[(at + line.size() - 1) % line.size()];
  }

 private:
  std::vector<double> line;
  std::size_t at = 0;
};

// One side of the hall. The delays share no factor, so that their returns never fall together.
class HallSide {
 public:
  HallSide(int shift, double seconds)
      : combs{Comb(1117 + shift, seconds), Comb(1277 + shift, seconds), Comb(1423 + shift, seconds),
              Comb(1559 + shift, seconds), Comb(1361 + shift, seconds), Comb(1193 + shift, seconds)},
        diffusers{Diffuser(557 + shift), Diffuser(441 + shift), Diffuser(225 + shift)} {}

  double Next(double input) {
    double sum = 0;
    for (Comb& comb : combs) sum += comb.Next(input) / combs.size();
    for (Diffuser& diffuser : diffusers) sum = diffuser.Next(sum);
    return sum;
  }

 private:
  std::array<Comb, 6> combs;
  std::array<Diffuser, 3> diffusers;
};

}  // namespace

void Filter::SetFrequency(double hertz) {
  slope = std::tan(std::numbers::pi * std::min(hertz, 0.45 * kRate) / kRate);
}

// A state variable filter after the trapezoidal rule: stable while its frequency moves.
double Filter::Low(double input) {
  const double damping = std::numbers::sqrt2;
  const double high = (input - (damping + slope) * band - low) / (1 + slope * (slope + damping));
  const double newBand = band + slope * high;
  band = newBand + slope * high;
  const double output = low + slope * newBand;
  low = output + slope * newBand;
  return output;
}

double Filter::High(double input) {
  const double damping = std::numbers::sqrt2;
  const double high = (input - (damping + slope) * band - low) / (1 + slope * (slope + damping));
  Low(input);
  return high;
}

void AddEcho(Samples& samples, double seconds, double volume) {
  const auto delay = static_cast<std::size_t>(seconds * kRate);
  for (std::size_t i = delay; i < samples.size(); ++i) {
    samples[i].left += volume * samples[i - delay].right;
    samples[i].right += volume * samples[i - delay].left;
  }
}

Samples Reverb(const Samples& samples, double seconds) {
  HallSide left(0, seconds);
  HallSide right(23, seconds);
  Samples hall(samples.size());
  for (std::size_t i = 0; i < samples.size(); ++i) {
    hall[i].left = left.Next(0.7 * samples[i].left + 0.3 * samples[i].right);
    hall[i].right = right.Next(0.3 * samples[i].left + 0.7 * samples[i].right);
  }
  return hall;
}

void Saturate(Samples& samples, double amount) {
  const float peak = Peak(samples);
  if (amount == 0 || peak == 0) return;
  const auto round = [&](float value) { return std::tanh(amount * value / peak) / std::tanh(amount); };
  for (Sample& sample : samples) sample = {float(round(sample.left)), float(round(sample.right))};
}

double Loudness(const Samples& samples) {
  const std::size_t window = kRate / 10;
  Filter left, right;
  left.SetFrequency(200);
  right.SetFrequency(200);
  std::vector<double> energy(samples.size() + 1);  // up to each sample
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const double power = std::pow(left.High(samples[i].left), 2) + std::pow(right.High(samples[i].right), 2);
    energy[i + 1] = energy[i] + power / 2;
  }
  double most = 1e-12;
  for (std::size_t end = 1; end < energy.size(); ++end) {
    most = std::max(most, energy[end] - energy[end > window ? end - window : 0]);
  }
  return 10 * std::log10(most / window);
}

float Peak(const Samples& samples) {
  float peak = 0;
  for (const Sample& sample : samples) peak = std::max({peak, std::abs(sample.left), std::abs(sample.right)});
  return peak;
}

void Scale(Samples& samples, double factor) {
  for (Sample& sample : samples) sample = {float(sample.left * factor), float(sample.right * factor)};
}

}  // namespace Sounds
