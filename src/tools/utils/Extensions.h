#pragma once

#include <functional>
#include <type_traits>
#include <utility>

#include "core/results/DelegateUtils.h"
#include "libs/model/CustomObservableExtensions.h"
#include "libs/model/ReactiveCollectionExtensions.h"
#include "libs/ui/ColorUtils.h"
#include "libs/ui/PersistentObjectUtils.h"
#include "libs/ui/RectTransformPresetUtils.h"

namespace ToolsCollection {

namespace ColorUtils = Quenvale::GameCore::ColorUtils;
namespace LayoutRectExtensions = Quenvale::GameCore::RectTransformPresetUtils;
namespace ObservableExtensions = CustomEditor::Models::CustomObservableExtensions;
namespace PersistentObjectExtensions = Quenvale::GameCore::PersistentObjectUtils;
namespace ReactiveCollectionExtensions = CustomEditor::Models::ReactiveCollectionExtensions;

namespace ActionExtensions {

using Quenvale::GameCore::DelegateUtils::SafeInvoke;

// The default value if there is no function.
template <class Result, class... Values>
requires(!std::is_void_v<Result>) Result
    SafeInvoke(const std::function<Result(Values...)>& function, std::type_identity_t<Values>... values) {
  return function ? function(std::forward<Values>(values)...) : Result{};
}

}  // namespace ActionExtensions

}  // namespace ToolsCollection
