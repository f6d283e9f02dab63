#pragma once

#include <cstddef>

// How often this program has used `new` until now.
std::size_t CountAllocations();
