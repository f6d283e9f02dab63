#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <utility>

namespace ToolsCollection {

// Names the interfaces by which others find a service:
//
//   class Shop final : public Service<ShopConfig>, public Implements<IShop, IPriceList>
template <class... Interfaces>
class Implements : public Interfaces... {};

// Holds one service for each type, and looks for missing ones in the root that it depends on.
class ServiceLocatorRoot {
 public:
  explicit ServiceLocatorRoot(std::string name) : name(std::move(name)) {}

  const std::string& Name() const { return name; }
  bool Disposed() const { return disposed; }

  // Replaces an earlier service of this type. Ignores null.
  template <class T>
  void Add(std::shared_ptr<T> service) {
    if (service && !disposed) servicesDict.insert_or_assign(typeid(T), std::move(service));
  }
  template <class T>
  void AddInterfaces(const std::shared_ptr<T>& service) {
    if (service) AddAs(service, *service);
  }

  // Null if there is no T.
  template <class T>
  std::shared_ptr<T> Get() const {
    return std::static_pointer_cast<T>(Find(typeid(T)));
  }

  // Does nothing if this root would then depend on itself, even through others.
  void SetRootDependency(const std::shared_ptr<ServiceLocatorRoot>& root);
  // Removes all services, and ignores later ones.
  void Dispose();

 private:
  template <class T, class... Interfaces>
  void AddAs(const std::shared_ptr<T>& service, const Implements<Interfaces...>&) {
    (Add<Interfaces>(service), ...);
  }
  std::shared_ptr<void> Find(std::type_index type) const;

  std::string name;
  bool disposed = false;
  std::unordered_map<std::type_index, std::shared_ptr<void>> servicesDict;
  std::weak_ptr<ServiceLocatorRoot> dependency;
};

}  // namespace ToolsCollection
