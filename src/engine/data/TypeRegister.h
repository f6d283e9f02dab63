#pragma once

#include <memory>
#include <source_location>
#include <stdexcept>
#include <string>
#include <string_view>
#include <typeindex>
#include <vector>

namespace Engine {

std::string ReadableName(std::type_index type);  // "Quenvale.Emberfield.TapHandler"
// "Emberfield.TapHandler" is short for "Quenvale.Emberfield.TapHandler", "Handler" is not.
bool IsShortFor(std::string_view name, std::string_view fullName);
[[noreturn]] void StopForDoubleEntry(const std::string& name, const std::source_location& first,
                                     const std::source_location& second);

// The types of one family that documents can name, such as all components or all settings. Each type
// registers itself in its own .cpp before main begins, so there is no common list to maintain:
//
//   const Engine::Entered<Engine::Component, TabButtonLock> entered;
template <class Base>
class TypeRegister {
 public:
  struct Entry {
    std::string name;
    std::type_index type;
    int order;
    std::source_location place;
    std::unique_ptr<Base> (*make)();
  };

  // Finds a type by its short name, such as "TapHandler", or "Emberfield.TapHandler" if there are several.
  // Throws unless exactly one type fits.
  static const Entry& Get(std::string_view name) {
    const Entry* found = nullptr;
    for (const Entry& entry : Entries()) {
      if (!IsShortFor(name, entry.name)) continue;
      if (found) {
        throw std::runtime_error("\"" + std::string(name) + "\" can mean " + found->name + " and " +
                                 entry.name);
      }
      found = &entry;
    }
    if (!found)
      throw std::runtime_error("there is no " + ReadableName(typeid(Base)) + " \"" + std::string(name) +
                               "\"");
    return *found;
  }
  static const Entry* Find(std::type_index type) {
    for (const Entry& entry : Entries()) {
      if (entry.type == type) return &entry;
    }
    return nullptr;
  }

 private:
  template <class, class>
  friend class Entered;

  static void Enter(Entry entry) {
    for (const Entry& other : Entries()) {
      if (other.name == entry.name) StopForDoubleEntry(entry.name, other.place, entry.place);
    }
    Entries().push_back(std::move(entry));
  }
  // Filled before main begins, and only read from then on.
  static std::vector<Entry>& Entries() {
    static std::vector<Entry> entries;
    return entries;
  }
};

// For components, a lower `order` means that their hooks run earlier.
template <class Base, class T>
class Entered {
 public:
  explicit Entered(int order = 0, std::source_location place = std::source_location::current()) {
    TypeRegister<Base>::Enter({ReadableName(typeid(T)), typeid(T), order, place,
                               []() -> std::unique_ptr<Base> { return std::make_unique<T>(); }});
  }
};

}  // namespace Engine
