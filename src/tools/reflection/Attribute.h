#pragma once

#include <concepts>
#include <memory>
#include <vector>

namespace Tools {

// Data that a class attaches to itself or to a member, for other code to read.
class Attribute {
 public:
  virtual ~Attribute() = default;
};

class AttributeList {
 public:
  template <std::derived_from<Attribute> T>
  void Add(T attribute) {
    attributes.push_back(std::make_shared<T>(std::move(attribute)));
  }

  // Null if there is no such attribute. The attributes last as long as the program.
  template <class T>
  const T* Find() const {
    for (const auto& attribute : attributes) {
      if (const T* found = dynamic_cast<const T*>(attribute.get())) return found;
    }
    return nullptr;
  }
  template <class T>
  std::vector<const T*> All() const {
    std::vector<const T*> found;
    for (const auto& attribute : attributes) {
      if (const T* match = dynamic_cast<const T*>(attribute.get())) found.push_back(match);
    }
    return found;
  }

 private:
  std::vector<std::shared_ptr<const Attribute>> attributes;
};

}  // namespace Tools
