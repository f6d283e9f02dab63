#pragma once

#include <string>

namespace Quenvale::GameCore::Features::Save {

// A save as it is stored.
struct EncodedSave {
  std::string EncodedData;  // bytes
};

}  // namespace Quenvale::GameCore::Features::Save
