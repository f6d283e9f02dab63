/*
 * Reverses the layouts by setting a flag of the base layout on construction; the arranging stays
 * with the base.
 */
#pragma once

#include "canvas/GridLayout.h"
#include "canvas/HorizontalLayout.h"
#include "canvas/VerticalLayout.h"

namespace Quenvale::GameCore {

// Layouts in which the last child comes first.
template <class Layout>
class ReverseLayoutGroup : public Layout {
 public:
  // `this->` is needed, as names from a base that depends on a template parameter aren't found
  // otherwise.
  ReverseLayoutGroup() { this->SetReversed(true); }
};

class ReverseGridLayoutGroup final : public ReverseLayoutGroup<Engine::GridLayout> {};
class ReverseHorizontalLayoutGroup final : public ReverseLayoutGroup<Engine::HorizontalLayout> {};
class ReverseVerticalLayoutGroup final : public ReverseLayoutGroup<Engine::VerticalLayout> {};

}  // namespace Quenvale::GameCore
