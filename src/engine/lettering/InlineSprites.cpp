#include "lettering/InlineSprites.h"

namespace Engine {

namespace {

const SettingsType<InlineSprites> inlineSpritesType;

}  // namespace

}  // namespace Engine
