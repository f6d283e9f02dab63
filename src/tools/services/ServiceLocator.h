#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <utility>

#include "events/Event.h"
#include "tools/services/ServiceLocatorRoot.h"

namespace ToolsCollection {

// Finds services in named roots. The usual root is "core", which the program creates before it adds a
// service:
//
//   ServiceLocator::CreateDefaultRoot();
//   ServiceLocator::Get<IRouterService>()->GoTo<ShopRVM>();
class ServiceLocator {
 public:
  static constexpr std::string_view defaultRoot = "core";
  using Root = std::shared_ptr<ServiceLocatorRoot>;

  // Null, with an error in the log, if the name is taken.
  static Root CreateRoot(std::string_view rootName);
  static Root CreateDefaultRoot() { return CreateRoot(defaultRoot); }
  static bool HasRoot(std::string_view rootName = defaultRoot) { return FindRoot(rootName) != nullptr; }
  // Does nothing if Dispose was called on the root itself: then its name stays taken.
  static void DestroyRoot(const Root& root);
  static void SetRootDependency(const Root& root, std::string_view rootName);
  static Engine::Event<const Root&>& OnRootCreated();

  // These throw if there is no such root.
  template <class T>
  static void Add(std::shared_ptr<T> instance, std::string_view rootName = defaultRoot) {
    GetRoot(rootName).Add(std::move(instance));
  }
  template <class T>
  static void AddInterfaces(const std::shared_ptr<T>& service, std::string_view rootName = defaultRoot) {
    GetRoot(rootName).AddInterfaces(service);
  }
  template <class T>
  static std::shared_ptr<T> Get(std::string_view rootName = defaultRoot) {
    return GetRoot(rootName).template Get<T>();
  }

 private:
  static Root FindRoot(std::string_view rootName);
  static ServiceLocatorRoot& GetRoot(std::string_view rootName);
};

}  // namespace ToolsCollection
