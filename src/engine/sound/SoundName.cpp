#include "sound/SoundName.h"

#include "data/Assets.h"

namespace Engine {

std::string FindSoundFile(std::string_view name) {
  for (const char* ending : {".wav", ".ogg"}) {
    const std::string file = "sounds/" + std::string(name) + ending;
    if (AssetExists(file)) return file;
  }
  return {};
}

bool SoundExists(std::string_view name) {
  return !FindSoundFile(name).empty();
}

void DescribeValue(Field& field, SoundName& sound) {
  DescribeValue(field, sound.name);
  const bool isChecked = field.IsReading() && field.Context().IsStrict();
  if (isChecked && !sound.name.empty() && !SoundExists(sound.name)) {
    field.AddProblem("there is no sound \"" + sound.name + "\"");
  }
}

}  // namespace Engine
