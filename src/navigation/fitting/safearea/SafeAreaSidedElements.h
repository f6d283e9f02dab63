#pragma once

#include "navigation/fitting/safearea/SafeAreaElement.h"

// Elements that make room for cut-outs and system bars at the selected sides. Within such an element, the
// "Negative" ones reach out to the edges again.
namespace Quenvale::SafeArea {

// Moves the edges inwards.
class SafeAreaOffset final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};
class SafeAreaNegativeOffset final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Moves the whole element.
class SafeAreaPos final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};
class SafeAreaNegativePos final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

class SafeAreaSize final : public SidedSafeAreaElement {
  void UpdatePaddings() override;
};

// Raises the minimum size of its LayoutElement.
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
