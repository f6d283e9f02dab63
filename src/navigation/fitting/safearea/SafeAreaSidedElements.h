#pragma once

#include "navigation/fitting/safearea/SafeAreaElement.h"

// What makes room at the sides that it is set for. The negative kinds go the other way: out to the edges of
// the screen, from within something that keeps clear of them.
namespace Quenvale::SafeArea {

// Moves the edges inwards.
class SafeAreaOffset final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};
class SafeAreaNegativeOffset final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Moves the whole.
class SafeAreaPos final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};
class SafeAreaNegativePos final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Grows.
class SafeAreaSize final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Wants to be larger in the layout, by its LayoutElement.
class SafeAreaLayoutElementSize final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Widens the padding of its LayoutGroup, in whole units.
class SafeAreaLayoutGroup final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};
class SafeAreaNegativeLayoutGroup final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

}  // namespace Quenvale::SafeArea
