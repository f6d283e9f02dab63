#pragma once

#include <concepts>
#include <functional>
#include <memory>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeinfo>
#include <utility>

#include "data/Fields.h"
#include "data/TypeRegister.h"

namespace CustomEditor::Models {

// A record with an identity: two records are the same if their ids are.
class IEntity {
 public:
  virtual ~IEntity() = default;

  const std::string& Id() const { return id; }
  void SetId(std::string newId) { id = std::move(newId); }
  const std::string& Title() const { return title; }  // for designers
  void SetTitle(std::string newTitle) { title = std::move(newTitle); }

  // Keeps an existing id, unless `force` is true.
  void GenerateId(bool force = false);

  virtual void MarkAsClone();
  virtual void RemoveCloneSuffix();

  std::size_t GetHashCode() const { return id.empty() ? 0 : std::hash<std::string>()(id); }
  friend bool operator==(const IEntity& one, const IEntity& other) { return one.id == other.id; }

  // A new record with an id.
  template <std::derived_from<IEntity> T, class... Arguments>
    requires std::constructible_from<T, Arguments...>
  static std::unique_ptr<T> Create(Arguments&&... arguments) {
    auto made = std::make_unique<T>(std::forward<Arguments>(arguments)...);
    made->GenerateId();
    return made;
  }

 protected:
  void DescribeIdentity(Engine::Fields& field);

 private:
  virtual std::string_view KindName() const = 0;

  std::string id;
  std::string title;
};

// A copy on which MarkAsClone() was called, which gives an IEntity a new id.
template <class T>
  requires requires(T& copy) { copy.MarkAsClone(); }
std::unique_ptr<T> Clone(const T& original) {
  if (typeid(original) != typeid(T)) {
    throw std::logic_error(Engine::ReadableName(typeid(original)) + " would be copied in part only");
  }
  auto copy = std::make_unique<T>(original);
  copy->MarkAsClone();
  return copy;
}

}  // namespace CustomEditor::Models
