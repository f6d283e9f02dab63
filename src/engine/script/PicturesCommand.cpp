// Prints which pictures were drawn, so that bench/window can compare the game with a program that only draws
// them.

#include <cstdio>

#include "application/Application.h"
#include "data/Json.h"
#include "pictures/Sprite.h"
#include "script/ScriptCommand.h"

namespace Engine {
namespace {

Task<> PrintPictures(std::string) {
  Json files = Json::Array();
  for (const std::string& file : The<Pictures>().DrawnFiles()) files.Add(file);
  std::puts(files.Text().c_str());
  std::fflush(stdout);
  co_return;
}

const ScriptCommand pictures("pictures", "prints the files of the pictures that were drawn, as JSON",
                             PrintPictures);

}  // namespace
}  // namespace Engine
