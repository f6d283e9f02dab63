// Reads saves that are damaged in many ways.

#include <cstdint>
#include <filesystem>
#include <string_view>

#include "application/Application.h"
#include "application/Log.h"
#include "persistence/save/codecs/SaveCodecFactory.h"
#include "persistence/save/document/SaveState.h"
#include "persistence/save/document/SaveValidator.h"

namespace {

using namespace Quenvale::GameCore::Features::Save;

SaveFeatureConfig Settings() {
  SaveFeatureConfig settings;
  settings.salt = "salt";
  settings.initVector = "0123456789abcdef";
  return settings;
}

// The first letter is the encoding: B for Blowfish, T for Base64. Any other input is the plain document.
Save Read(std::string_view input) {
  if (!input.starts_with('B') && !input.starts_with('T')) return Save(input);
  const SaveFeatureConfig settings = Settings();
  const auto type = input.front() == 'B' ? SaveCodecType::Blowfish : SaveCodecType::Base64Obsolete;
  const auto codec = SaveCodecFactory(settings).Create(type, settings.salt);
  return codec->DecodeSave({std::string(input.substr(1))});
}

// Reads the save as the game does at its start, writes it, and reads its meta information again.
void Use(const Save& save) {
  if (!SaveValidator({"gm"}).Validate(&save)) return;
  SaveState().FromJson(save.Data()["gm"]);
  Save(save.AsString()).SaveMetaInfoOrFallback();
}

}  // namespace

extern "C" int LLVMFuzzerInitialize(int*, char***) {
  static Engine::Application application{
      {.headless = true, .dataFolder = std::filesystem::temp_directory_path() / "emberfield-fuzz"}};
  Engine::The<Engine::Log>().SetEnabled(false);
  return 0;
}

extern "C" int LLVMFuzzerTestOneInput(const std::uint8_t* data, std::size_t size) {
  try {
    Use(Read({reinterpret_cast<const char*>(data), size}));
  } catch (const std::exception&) {
    // Damaged saves may throw.
  }
  return 0;
}
