#pragma once

#include <stdexcept>

namespace Quenvale::GameCore::Features::Save {

// The game can't use what it finds in the save, and says what is wrong. It can ask for another save, see
// SaveFeature::LoadAnotherSave.
class DamagedSave : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace Quenvale::GameCore::Features::Save
