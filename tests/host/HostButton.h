#pragma once

#include <functional>
#include <string>
#include <vector>

namespace Host {

// A button on the host's one screen. Whoever has something to show enters it in his own .cpp:
//
//   const Host::HostButton open("Quests", "Open", [] { ... });
//
// Those of a group stand together, in the order of their file. Scripts press it as "tap Quests/Open".
class HostButton {
 public:
  HostButton(std::string group, std::string label, std::function<void()> press);

  static std::vector<const HostButton*> All();  // group by group

  std::string group;
  std::string label;
  std::function<void()> press;
};

// What a part of the framework needs from its game: its adapters, modules and documents. It runs at each
// start, when all features are there and the saved wallet too, before the game is connected to them:
//
//   const Host::HostSetup setup([] { GetFeature<QuestsFeature>().InitializeServices(...); });
class HostSetup {
 public:
  explicit HostSetup(std::function<void()> prepare);

  static const std::vector<HostSetup*>& All();

  std::function<void()> prepare;
};

}  // namespace Host
