#pragma once

#include <string>
#include <vector>

#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Screens {

// A source of pages that are opened by a key.
class ICustomFragmentProvider {
 public:
  virtual ~ICustomFragmentProvider() = default;
  virtual Engine::Template GetCustomFragment(const std::string& fragmentKey) const = 0;  // may be empty
};

// The pages that a game adds in its settings.
class ExternalFragments : public ICustomFragmentProvider {
 public:
  // If the settings have a key twice, the later entry counts.
  Engine::Template GetCustomFragment(const std::string& fragmentKey) const override;

  void Describe(Engine::Fields& field);

 private:
  struct FragmentWithKey {
    std::string key;
    Engine::Template fragment;
    void Describe(Engine::Fields& field) { ENGINE_FIELDS(field, key, fragment); }
  };

  std::vector<FragmentWithKey> customFragments;
};

}  // namespace Quenvale::GameCore::Features::Screens
