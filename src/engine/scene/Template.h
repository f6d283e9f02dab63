#pragma once

#include <string>
#include <unordered_map>

#include "data/Fields.h"
#include "scene/SceneObject.h"

namespace Engine {

// A part of a scene that is made many times, from "templates/NAME.json" of the assets. As a field, documents
// give its name.
//
//   {
//     "name": "HeroesTab", "use": "widgets/TabButton", "tag": "tab", "active": false,
//     "rect": { "anchors": "Top", "size": [96, 96] },
//     "set": { ":RoutButton.type": "Heroes", "Lock/Icon:Image.sprite": "icons/lock", "Lock:Object.active":
//     true }, "components": [{ "TabButtonLock": { "locked": "Lock" } }], "children": [{ "name": "Badge",
//     "use": "widgets/Badge", "under": "Icon" }]
//   }
//
// "use" builds another template here first, which can itself use one. "set" changes its fields, and what
// "Object" (name, tag, active) and "Rect" (or "Transform") have; "under" puts a child below one of its
// objects.
//
// All of them, and the references of components, name an object by its path in the file, or by as much of the
// end as only one has: "Icon" will do for "Face/Icon" where there is no other Icon.
class Template {
 public:
  Template() = default;
  explicit Template(std::string name) : name(std::move(name)) {}

  const std::string& Name() const { return name; }
  explicit operator bool() const { return !name.empty(); }
  bool operator==(const Template&) const = default;

  // Whether it has a rectangle of its own, and so belongs on a canvas.
  bool HasRect() const;

  // Everything in it has its fields before the first OnCreated, which runs inside this call.
  SceneObject& Create(SceneObject& parent) const;
  // The same, but the caller activates it, after it has set more.
  SceneObject& CreateInactive(SceneObject& parent) const;

 private:
  std::string name;
};

void DescribeValue(Field& field, Template& value);

// The files, read once.
class TemplateFiles {
 public:
  const Json& Get(const std::string& name);

 private:
  std::unordered_map<std::string, Json> files;
};

}  // namespace Engine
