#include "lettering/InlineSprites.h"

namespace Engine {

namespace {

const SettingsType<InlineSprites> type;

}  // namespace

}  // namespace Engine
