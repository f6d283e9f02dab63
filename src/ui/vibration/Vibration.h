#pragma once

#include <cstdint>
#include <vector>

namespace Quenvale::GameCore::Features::Vibration {

// The phone's vibrator itself. Whether the player allows it is VibrationFeature's concern. Times are
// milliseconds.
class Vibration {
 public:
  static bool HasVibrator();

  static void Vibrate();  // one short pulse
  static void Vibrate(std::int64_t milliseconds);
  // `pattern` has pauses and pulses by turns, first a pause. It repeats from index `repeat` on, or never for
  // -1.
  static void Vibrate(std::vector<std::int64_t> pattern, int repeat);
  static void Cancel();
};

}  // namespace Quenvale::GameCore::Features::Vibration
