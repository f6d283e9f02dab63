#pragma once

#include <memory>
#include <string>
#include <unordered_map>

#include "data/Fields.h"
#include "data/TypeRegister.h"

namespace Engine {

// An object whose fields designers set in the asset "settings/NAME.json", which holds {"TYPE": {fields}}. It
// is loaded once and shared by all references.
class SettingsObject {
 public:
  virtual ~SettingsObject() = default;
  virtual void Describe(Fields&) {}

  // The NAME of its file; empty if code has made the object.
  const std::string& Name() const { return name; }

 private:
  friend class SettingsLibrary;
  std::string name;
};

// Registers a type: const Engine::SettingsType<CoreAlertsParams> type;
template <class T>
using SettingsType = Entered<SettingsObject, T>;

class SettingsLibrary {
 public:
  // Throws if there is no such file or something in it is wrong.
  SettingsObject& Get(const std::string& name);

 private:
  std::unordered_map<std::string, std::unique_ptr<SettingsObject>> loaded;
};

SettingsObject& GetSettings(const std::string& name);

// A field that refers to settings, in a component or in other settings. Documents give the name of the file.
template <class T>
class Settings {
 public:
  Settings() = default;
  Settings(T& object) : object(&object) {}

  explicit operator bool() const { return object != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!object) throw std::runtime_error("No settings of type " + ReadableName(typeid(T)) + " are given");
    return *object;
  }
  T* Find() const { return object; }
  bool operator==(const Settings&) const = default;

  friend void DescribeValue(Field& field, Settings& settings) {
    if (!field.IsReading()) {
      if (settings.object && !settings.object->Name().empty()) field.Write(settings.object->Name());
      return;
    }
    settings.object = nullptr;
    if (field.Given().IsNull()) return;
    if (!field.Given().IsString()) return field.AddWrongKind("the name of settings");
    try {
      settings.object = dynamic_cast<T*>(&GetSettings(field.Given().ToString()));
      if (!settings.object)
        field.AddProblem("\"" + field.Given().ToString() + "\" is no " + ReadableName(typeid(T)));
    } catch (const std::exception& error) {
      field.AddProblem(error.what());
    }
  }

 private:
  T* object = nullptr;
};

}  // namespace Engine
