#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Host {

// A button on the host's one screen. Each part of the host adds its buttons in its own .cpp:
//
//   const Host::HostButton open("Quests", "Open", [] { ... });
//
// Scripts press it with "tap Quests/Open". The buttons of a group stand together, in the order of their file.
class HostButton {
 public:
  HostButton(std::string group, std::string label, std::function<void()> press);

  static std::vector<const HostButton*> All();  // group by group

  std::string group;
  std::string label;
  std::function<void()> press;
};

// Prepares what a part of the framework needs from its game: adapters, modules and documents. `prepare` runs
// at each start, with all features and the saved wallet, before the game is connected to them:
//
//   const Host::HostSetup setup([] { GetFeature<QuestsFeature>().InitializeServices(...); });
class HostSetup {
 public:
  explicit HostSetup(std::function<void()> prepare);

  static const std::vector<HostSetup*>& All();

  std::function<void()> prepare;
};

}  // namespace Host
