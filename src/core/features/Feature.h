#pragma once

#include <cstdint>
#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "core/features/FeatureDependencyType.h"
#include "core/features/FeaturesInitOptions.h"
#include "core/results/Callbacks.h"
#include "events/Event.h"
#include "frame/Task.h"

namespace Quenvale::GameCore {

class IFeatureStorage;

enum class InitializeState : std::int32_t { NotInitialized = 0, Initializing = 1, Initialized = 2 };

class FeatureNotConnectedException : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

// An optional service of the game core. The registry starts it once all features that it needs have started.
class Feature {
 public:
  virtual ~Feature() = default;

  Engine::Lifetime lifetime;
  Engine::Event<> FeatureInitialized;

  const std::string& Name() const;  // the name of the class if none was given
  FeatureDependencyType Kind() const { return kind; }
  InitializeState InitState() const { return initState; }
  // The features that must have started before this one. Features that the settings leave out don't count.
  virtual std::vector<FeatureDependencyType> DependencyMask() const { return {}; }
  virtual std::string LogTag() const { return Name(); }

  // Called by the registry. A call during an earlier start does nothing, and calls neither callback.
  void Initialize(const FeaturesInitOptions& initOptions, IFeatureStorage& featureStorage, Block<> onSuccess,
                  FailBlock onFail);

 protected:
  explicit Feature(FeatureDependencyType kind, std::string name = {}) : kind(kind), name(std::move(name)) {}

  // The feature's own start. The feature has started when the task ends. After an error, the start can be
  // repeated. Wait with Answer(*this, ...) (core/results/Answer.h): it never goes on in a destroyed feature.
  virtual Engine::Task<> InitProcess(FeaturesInitOptions initOptions, IFeatureStorage& featureStorage);

 private:
  void Initialized();
  void NotInitialized();

  FeatureDependencyType kind;
  mutable std::string name;
  InitializeState initState = InitializeState::NotInitialized;
};

class IFeatureStorage {
 public:
  virtual ~IFeatureStorage() = default;
  virtual const std::vector<std::unique_ptr<Feature>>& AllFeatures() const = 0;

  // The first T in the registry's order; null if the settings leave it out.
  template <class T>
  T* FindFeature() const {
    for (const auto& feature : AllFeatures()) {
      if (T* found = dynamic_cast<T*>(feature.get())) return found;
    }
    return nullptr;
  }
  // Throws an error that names the feature if it is missing.
  template <class T>
  T& GetFeature() const {
    if (T* found = FindFeature<T>()) return *found;
    ThrowMissing(typeid(T));
  }

 private:
  [[noreturn]] static void ThrowMissing(const std::type_info& type);
};

}  // namespace Quenvale::GameCore
