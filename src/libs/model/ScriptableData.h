#pragma once

#include <memory>
#include <string>
#include <typeindex>
#include <utility>

#include "data/Settings.h"
#include "data/TypeRegister.h"
#include "text/Unicode.h"

namespace CustomEditor::Models {

// A record that is a settings document of its own.
class ScriptableData : public Engine::SettingsObject {
 public:
  const std::string& Name() const { return name; }
  void SetName(std::string newName) { name = std::move(newName); }

  virtual void MarkAsClone() { name += "(Clone)"; }
  virtual void RemoveCloneSuffix() { name = Engine::ReplaceAll(name, "(Clone)", ""); }

  template <class T>
  static std::unique_ptr<T> Create() {
    return std::make_unique<T>();
  }
  // Null if `type` isn't a T. Throws if it isn't a registered settings type.
  template <class T = ScriptableData>
  static std::unique_ptr<T> Create(std::type_index type) {
    const auto* entry = Engine::TypeRegister<Engine::SettingsObject>::Find(type);
    if (!entry) throw std::runtime_error("There are no settings of type " + Engine::ReadableName(type));
    auto made = entry->make();
    T* wanted = dynamic_cast<T*>(made.get());
    if (wanted) made.release();
    return std::unique_ptr<T>(wanted);
  }

 private:
  std::string name;
};

}  // namespace CustomEditor::Models
