#include "core/defaults/CoreState.h"

#include "application/Application.h"
#include "device/Device.h"
#include "text/Format.h"

namespace Quenvale::GameCore::Features::CoreDefaults {
namespace {

constexpr std::string_view sessionCountKey = "sncnt";
constexpr std::string_view startVersionKey = "strt_vrsn";
constexpr std::string_view versionFormat = "{0} ({1})";

}  // namespace

void CoreState::FromJson(const Engine::Json& node) {
  if (!node.IsNothing()) {
    sessionCount = node[sessionCountKey].ToInt64();
    startVersion = node[startVersionKey].ToString();
  }
  if (startVersion.empty()) {
    startVersion = Engine::Format(versionFormat, Engine::The<Engine::Device>().App().version, "Android");
  }
}

Engine::Json CoreState::ToJson() const {
  Engine::Json node;
  node.Set(sessionCountKey, std::to_string(sessionCount));
  node.Set(startVersionKey, startVersion);
  return node;
}

}  // namespace Quenvale::GameCore::Features::CoreDefaults
