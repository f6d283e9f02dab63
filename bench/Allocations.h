#pragma once

#include <cstddef>

// How often this program has asked for memory until now.
std::size_t CountAllocations();
