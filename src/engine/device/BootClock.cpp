#include "device/BootClock.h"

#include <time.h>

namespace Engine {

double BootClock::Seconds() const {
  if (source) return source();
  timespec now{};
  clock_gettime(CLOCK_BOOTTIME, &now);
  return double(now.tv_sec) + double(now.tv_nsec) * 1e-9;
}

}  // namespace Engine
