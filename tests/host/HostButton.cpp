#include "host/HostButton.h"

#include <algorithm>
#include <utility>

namespace Host {
namespace {

// Both lists are filled before main begins, and only read from then on.
std::vector<const HostButton*>& Buttons() {
  static std::vector<const HostButton*> buttons;
  return buttons;
}
std::vector<HostSetup*>& Setups() {
  static std::vector<HostSetup*> setups;
  return setups;
}

}  // namespace

HostButton::HostButton(std::string group, std::string label, std::function<void()> press)
    : group(std::move(group)), label(std::move(label)), press(std::move(press)) {
  Buttons().push_back(this);
}

std::vector<const HostButton*> HostButton::All() {
  auto buttons = Buttons();
  std::ranges::stable_sort(buttons, {}, &HostButton::group);
  return buttons;
}

HostSetup::HostSetup(std::function<void()> prepare) : prepare(std::move(prepare)) {
  Setups().push_back(this);
}

const std::vector<HostSetup*>& HostSetup::All() {
  return Setups();
}

}  // namespace Host
