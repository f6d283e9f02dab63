#include "tools/collections/ListExtensions.h"

namespace Tools::ListExtensions {

bool Step(std::size_t count, int step, int& index, bool wrap) {
  if (count == 0) return false;
  const int last = static_cast<int>(count) - 1;
  const int next = index + step;
  if (next >= 0 && next <= last) {
    index = next;
    return true;
  }
  index = (step > 0) == wrap ? 0 : last;
  return wrap;
}

}  // namespace Tools::ListExtensions
