#pragma once

#include <string>
#include <utility>

#include "tools/reflection/Attribute.h"

namespace CustomEditor::Utils {

// What an editor shows beside a field.
class CustomHintAttribute final : public Tools::Attribute {
 public:
  explicit CustomHintAttribute(std::string tooltip) : tooltip(std::move(tooltip)) {}
  std::string tooltip;
};

}  // namespace CustomEditor::Utils
