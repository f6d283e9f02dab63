#pragma once

#include <string>
#include <vector>

namespace Quenvale::Emberfield::Model {

class Configuration;

// The keys of the texts that the settings name, such as the names of heroes, relics and valleys. Leaves out
// store items.
std::vector<std::string> TextsOfContent(const Configuration& configuration);

}  // namespace Quenvale::Emberfield::Model
