#pragma once

#include <stdexcept>

namespace Quenvale::GameCore::Features::Save {

// Thrown when the game can't use what it finds in the save. SaveFeature::LoadAnotherSave then loads another
// one.
class DamagedSave : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

}  // namespace Quenvale::GameCore::Features::Save
