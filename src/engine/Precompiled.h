#pragma once

// Headers that most source files need, compiled once for all of them. The build adds this file by itself.
// Each source file still includes what it uses.

#include <fmt/format.h>

#include <algorithm>
#include <array>
#include <cmath>
#include <compare>
#include <concepts>
#include <cstddef>
#include <cstdint>
#include <exception>
#include <filesystem>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <span>
#include <stdexcept>
#include <string>
#include <string_view>
#include <type_traits>
#include <unordered_map>
#include <utility>
#include <vector>

#include "application/Application.h"
#include "application/Log.h"
#include "data/Fields.h"
#include "data/Settings.h"
#include "events/Bound.h"
#include "events/Event.h"
#include "frame/Task.h"
#include "frame/Wait.h"
#include "motion/Motion.h"
#include "scene/ComponentType.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"
#include "sound/SoundName.h"
#include "widgets/Button.h"
#include "widgets/Image.h"
#include "widgets/ScrollView.h"
#include "widgets/Text.h"
