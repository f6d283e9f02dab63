#include "sound/SoundName.h"

#include "data/Assets.h"

namespace Engine {

bool SoundExists(std::string_view name) {
  return AssetExists("sounds/" + std::string(name) + ".wav");
}

void DescribeValue(Field& field, SoundName& sound) {
  DescribeValue(field, sound.name);
  const bool isChecked = field.IsReading() && field.Context().IsStrict();
  if (isChecked && !sound.name.empty() && !SoundExists(sound.name)) {
    field.AddProblem("there is no sound \"" + sound.name + "\"");
  }
}

}  // namespace Engine
