#include "Effects.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <numbers>

namespace Sounds {
namespace {

// A delay that feeds back into itself. Its echoes grow duller, since walls swallow high tones first.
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

// Blurs single echoes into one sound, without changing its tone.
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

// One side of the hall. The delays differ, so that their echoes hardly ever fall together.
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

// One of the two filters that weigh tones as people hear them.
class EarFilter {
 public:
  // The head makes high tones louder.
  static EarFilter Head() {
    const double slope = Slope(1681.974), damping = slope / 0.7071752;
    const double high = std::pow(10, 3.999844 / 20), middle = std::pow(high, 0.4996668);
    const double scale = 1 + damping + slope * slope;
    return {(high + middle * damping + slope * slope) / scale, 2 * (slope * slope - high) / scale,
            (high - middle * damping + slope * slope) / scale, slope, damping};
  }
  // People hardly hear deep tones.
  static EarFilter Deep() {
    const double slope = Slope(38.13547);
    return {1, -2, 1, slope, slope / 0.5003270};
  }

  double Next(double input) {
    const double output = now * input + before;
    before = last * input - returnLast * output + older;
    older = oldest * input - returnOldest * output;
    return output;
  }

 private:
  EarFilter(double now, double last, double oldest, double slope, double damping)
      : now(now),
        last(last),
        oldest(oldest),
        returnLast(2 * (slope * slope - 1) / (1 + damping + slope * slope)),
        returnOldest((1 - damping + slope * slope) / (1 + damping + slope * slope)) {}

  static double Slope(double hertz) { return std::tan(std::numbers::pi * hertz / kRate); }

  double now, last, oldest, returnLast, returnOldest;
  double before = 0;
  double older = 0;
};

// The energy that the ear has received up to each sample.
std::vector<double> HeardEnergy(const Samples& samples) {
  EarFilter leftHead = EarFilter::Head(), rightHead = EarFilter::Head();
  EarFilter leftDeep = EarFilter::Deep(), rightDeep = EarFilter::Deep();
  std::vector<double> energy(samples.size() + 1);
  for (std::size_t i = 0; i < samples.size(); ++i) {
    const double left = leftDeep.Next(leftHead.Next(samples[i].left));
    const double right = rightDeep.Next(rightHead.Next(samples[i].right));
    energy[i + 1] = energy[i] + left * left + right * right;
  }
  return energy;
}

double ToLufs(double power) {
  return -0.691 + 10 * std::log10(std::max(power, 1e-12));
}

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
  const std::vector<double> energy = HeardEnergy(samples);
  const std::size_t window = kRate * 2 / 5;
  double most = 0;
  for (std::size_t end = 1; end < energy.size(); ++end) {
    most = std::max(most, energy[end] - energy[end > window ? end - window : 0]);
  }
  return ToLufs(most / window);
}

double MeanLoudness(const Samples& samples) {
  return ToLufs(HeardEnergy(samples).back() / samples.size());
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
