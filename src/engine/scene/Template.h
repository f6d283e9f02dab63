#pragma once

#include <string>
#include <unordered_map>

#include "data/Fields.h"
#include "scene/SceneObject.h"

namespace Engine {

// A part of a scene that can be created many times, from the asset "templates/NAME.json". Documents refer to
// it by that name.
//
//   {
//     "name": "HeroesTab", "use": "game/shell/TabButton", "tag": "tab", "active": false,
//     "rect": { "anchors": "Top", "size": [96, 96] },
//     "set": { ":RoutButton.type": "Heroes", "Lock/Icon:Image.sprite": "icons/lock",
//              "Lock:Object.active": true },
//     "components": [{ "Toggle": { "mark": "Glow" } }],
//     "children": [{ "name": "Badge", "use": "game/Badge", "under": "Face" }]
//   }
//
// "use" first builds another template here, which can itself use one. "set" then changes fields of its
// components, or of its "Object" (name, tag, active), "Rect" or "Transform". "under" puts a child below one
// of its objects.
//
// Components refer to an object by its path in the file. In "set" and "under", paths begin at the object with
// "use". The end of a path is enough if only one object has it: "Icon" for "Face/Icon" if there is no other
// Icon.
class Template {
 public:
  Template() = default;
  explicit Template(std::string name) : name(std::move(name)) {}

  const std::string& Name() const { return name; }
  explicit operator bool() const { return !name.empty(); }
  bool operator==(const Template&) const = default;

  // Whether it has a rectangle of its own, and so belongs on a canvas.
  bool HasRect() const;

  // All fields are set before the first OnCreated, which runs inside this call if the parent is active.
  SceneObject& Create(SceneObject& parent) const;
  // Like Create, but the caller activates the object, after it has set more fields.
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
