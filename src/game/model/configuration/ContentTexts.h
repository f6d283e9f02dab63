#pragma once

#include <string>
#include <vector>

namespace Quenvale::Emberfield::Model {

class Configuration;

// The keys of all texts that the settings name: of heroes, relics, valleys and all else that a designer adds.
std::vector<std::string> TextsOfContent(const Configuration& configuration);

}  // namespace Quenvale::Emberfield::Model
