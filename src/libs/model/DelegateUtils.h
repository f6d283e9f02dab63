#pragma once

#include "core/results/DelegateUtils.h"

namespace CustomEditor::Models::DelegateUtils {

using Quenvale::GameCore::DelegateUtils::SafeInvoke;

}  // namespace CustomEditor::Models::DelegateUtils
