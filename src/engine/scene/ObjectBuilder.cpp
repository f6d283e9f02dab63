/*
 * Turns scene and template documents into trees of objects. Objects and components are made at
 * once, and names, tags and transforms are applied on the way, but the fields of components wait
 * in a queue until Finish. A used template gets a builder of its own, which finishes before the
 * outer document's overrides are read, so the outer document wins. Problems gather in the
 * builder's context and are thrown together, so that one attempt can show several.
 */
#include "scene/ObjectBuilder.h"

#include <algorithm>
#include <array>
#include <unordered_map>
#include <unordered_set>

#include "application/Application.h"
#include "data/Assets.h"
#include "data/TypeRegister.h"
#include "scene/SceneFile.h"
#include "scene/Scenes.h"
#include "scene/Template.h"

namespace Engine {
namespace {

constexpr std::array kKnownKeys = {"name", "tag", "active",     "rect",     "transform",
                                   "use",  "set", "components", "children", "under"};

// An object's own fields: "Lock:Object.active" in "set".
struct ObjectFields {
  SceneObject& object;
  void Describe(Fields& field) {
    // Starts from the present values, because all three are written back below, whether the
    // document names them or not.
    std::string name = object.Name();
    std::string tag = object.Tag();
    bool active = object.ActiveSelf();
    ENGINE_FIELDS(field, name, tag, active);
    object.SetName(name);
    object.SetTag(tag);
    object.SetActive(active);
  }
};

// Compares with the most derived type, so the name of a base class doesn't match.
bool IsOfType(const Component& component, std::string_view name) {
  return IsShortFor(name, ReadableName(typeid(component)));
}

// Facts about templates and component types, which are looked up only once.
struct Findings {
  std::unordered_set<std::string> templatesWithoutEmptyReferences;
  // Keeps the addresses of register entries, which therefore must not move once they are looked
  // up.
  std::unordered_map<std::string, const TypeRegister<Component>::Entry*> types;  // by the name in the files
};

const TypeRegister<Component>::Entry& TypeNamed(const std::string& name) {
  auto& types = The<Findings>().types;
  const auto known = types.find(name);
  if (known != types.end()) return *known->second;
  return *types.emplace(name, &TypeRegister<Component>::Get(name)).first->second;
}

// The node's "active", or else that of its template.
bool StartsActive(const Json& node) {
  // A template can use another one, so the question goes down the chain until a node has "active"
  // or uses nothing; then true is the fallback.
  if (node.Has("active") || !node.Has("use")) return node["active"].ToBool(true);
  return StartsActive(The<TemplateFiles>().Get(node["use"].ToString()));
}

// {"a": {"b": value}} for "a.b".
Json Nested(std::string_view field, const Json& value) {
  const auto dot = field.find('.');
  if (dot == std::string_view::npos) return Json::Object({{std::string(field), value}});
  return Json::Object({{std::string(field.substr(0, dot)), Nested(field.substr(dot + 1), value)}});
}

}  // namespace

// The node's own keys win, then those of the template it uses, then the parent's kind. If a node
// has both "rect" and "transform", it becomes a Rect, and SetPart reports the "transform" as a
// problem.
SceneObject::Kind ObjectBuilder::KindOf(const Json& node, const SceneObject& parent) {
  if (node.Has("rect")) return SceneObject::Kind::Rect;
  if (node.Has("transform")) return SceneObject::Kind::World;
  if (node.Has("use")) return KindOf(The<TemplateFiles>().Get(node["use"].ToString()), parent);
  return parent.FindRect() ? SceneObject::Kind::Rect : SceneObject::Kind::World;
}

void ObjectBuilder::Build(const Json& node, SceneObject& object) {
  // Taken before SetName, so problems reported with it show the object's earlier name.
  const std::string place = object.Path();
  for (const auto& [key, value] : node.Members()) {
    if (std::find(kKnownKeys.begin(), kKnownKeys.end(), key) == kKnownKeys.end()) {
      context.AddProblem(place, "has no \"" + key + "\"");
    }
  }
  // The template comes first, so that the node's own keys below override it. Components and
  // children are different: the node's are added to those of the template.
  if (node.Has("use")) BuildUsed(node, object);
  if (node.Has("name")) object.SetName(node["name"].ToString());
  if (node.Has("tag")) object.SetTag(node["tag"].ToString());
  if (node.Has("active")) object.SetActive(node["active"].ToBool(true));
  if (node.Has("rect")) SetPart("Rect", node["rect"], object, place);
  if (node.Has("transform")) SetPart("Transform", node["transform"], object, place);
  AddComponents(node["components"], object);
  AddChildren(node["children"], object);
}

// Paths inside the template start at this object, not at the outer root. Whatever its builder
// throws becomes a single problem of the outer document, and building goes on.
void ObjectBuilder::BuildUsed(const Json& node, SceneObject& object) {
  const std::string name = node["use"].ToString();
  try {
    ObjectBuilder used("templates/" + name + ".json", object);
    used.Build(The<TemplateFiles>().Get(name), object);
    used.Finish();
  } catch (const std::exception& error) {
    context.AddProblem(object.Path(), error.what());
  }
  // Comes after used.Finish, so these values replace the template's. The node's own "components"
  // are added only later in Build, so "set" finds just what the template made.
  Set(node["set"], object);
}

void ObjectBuilder::AddComponents(const Json& list, SceneObject& object) {
  for (const Json& entry : list.Items()) {
    // Exactly one member is required, because front() below takes the first and would ignore
    // others.
    if (entry.Count() != 1 || !entry.IsObject()) {
      context.AddProblem(object.Path(), "each of \"components\" should be {\"TYPE\": {fields}}");
      continue;
    }
    const auto& [type, fields] = entry.Members().front();
    // A failure costs only this entry; the loop goes on and can find more problems.
    try {
      Component& made = object.Add(TypeNamed(type).make());
      // Keeps the component's address until Finish, so the component must live that long. The
      // fields are copied.
      pending.push_back({&made, fields, object.Path() + ":" + type});
    } catch (const std::exception& error) {
      context.AddProblem(object.Path(), error.what());
    }
  }
}

void ObjectBuilder::AddChildren(const Json& nodes, SceneObject& parent) {
  // All parents are found first, since a new child may hold objects of the same names.
  std::vector<SceneObject*> above;
  for (const Json& node : nodes.Items()) {
    above.push_back(context.Find(parent, node["under"].ToString(), parent.Path()));
  }
  for (std::size_t i = 0; i < above.size(); ++i) {
    // Failed searches stay in the list as null, so that above[i] and the node at i remain a pair.
    if (!above[i]) continue;
    const Json& node = nodes.Items()[i];
    try {
      // The kind is asked of the parent that was found, since "under" may lead to one of another
      // kind. KindOf runs before AddChild, so if it throws, no child is left behind.
      Build(node, above[i]->AddChild("", KindOf(node, *above[i])));
    } catch (const std::exception& error) {  // a template that can't be read
      context.AddProblem(parent.Path(), error.what());
    }
  }
}

void ObjectBuilder::Set(const Json& values, SceneObject& object) {
  for (const auto& [key, value] : values.Members()) SetOne(key, value, object);
}

// Takes a key such as "Lock/Icon:Image.sprite".
void ObjectBuilder::SetOne(std::string_view key, const Json& value, SceneObject& object) {
  const std::string place = object.Path() + " set \"" + std::string(key) + "\"";
  const auto colon = key.find(':');
  // The dot is searched only after the colon, so dots in object names do no harm. In the example
  // above, the colon is at 9 and the dot at 15, which gives "Image" and "sprite". Without a colon,
  // dot becomes npos too, and one test covers both mistakes.
  const auto dot = colon == std::string_view::npos ? colon : key.find('.', colon);
  if (dot == std::string_view::npos) return context.AddProblem(place, "should be \"PATH:COMPONENT.FIELD\"");

  SceneObject* target = context.Find(object, key.substr(0, colon), place);
  if (!target) return;
  SetPart(key.substr(colon + 1, dot - colon - 1), Nested(key.substr(dot + 1), value), *target, place);
}

// Applies "Object", "Rect" and "Transform" at once, but only queues the fields of a component.
void ObjectBuilder::SetPart(std::string_view part, const Json& fields, SceneObject& object,
                            const std::string& place) {
  Field above(context, fields);
  Field field(above, place, fields);
  if (part == "Object") {
    ObjectFields own{object};
    return DescribeValue(field, own);
  }
  if (part == "Rect" || part == "Transform") {
    const bool hasRect = object.FindRect() != nullptr;
    // The part must fit the object's kind: "Transform" on a Rect object is a problem, and so is
    // "Rect" on a World object.
    if (hasRect != (part == "Rect")) return context.AddProblem(place, "it has no " + std::string(part));
    return DescribeValue(field, object.GetTransform());
  }
  for (const auto& component : object.Components()) {
    // The first match in the object's order gets the fields; a second component of the same type
    // can't be reached by name.
    if (!IsOfType(*component, part)) continue;
    pending.push_back({component.get(), fields, place});
    return;
  }
  context.AddProblem(place, "there is no " + std::string(part));
}

// Works through the queue in order, so later entries for the same field win. The queue isn't
// emptied, so call this once for each builder.
void ObjectBuilder::Finish() {
  for (Pending& each : pending) {
    Field above(context, each.fields);
    Field field(above, each.place, each.fields);
    DescribeValue(field, *each.component);
  }
  context.ThrowProblems();
}

void ObjectBuilder::FinishWhole() {
  Finish();
  // Reached only if Finish didn't throw, so the search sees just documents that were read without
  // problems.
  FindEmptyReferences(context.root);
  context.ThrowProblems();
}

// Lets each component describe itself into a scrap document, which is thrown away; only the
// problems noted on the way matter. A fresh context for each component allows them to be filed
// under its path and type.
void ObjectBuilder::FindEmptyReferences(SceneObject& object) {
  for (const auto& each : object.Components()) {
    Component& component = *each;
    FieldContext found(FieldContext::Manner::Tolerant);
    Json unused;
    Field field(found, &unused);
    DescribeValue(field, component);
    for (const std::string& problem : found.Problems()) {
      context.AddProblem(object.Path() + ":" + ReadableName(typeid(component)), problem);
    }
  }
  for (std::size_t i = 0; i < object.ChildCount(); ++i) FindEmptyReferences(object.Child(i));
}

SceneObject& Template::CreateInactive(SceneObject& parent) const {
  if (name.empty()) throw std::logic_error("No template is given");
  const Json& node = The<TemplateFiles>().Get(name);
  SceneObject& object = parent.AddChild(name, ObjectBuilder::KindOf(node, parent));
  // Must come before any component is added: an active object could call OnCreated while the
  // fields are still unread.
  object.SetActive(false);
  try {
    ObjectBuilder builder("templates/" + name + ".json", object);
    builder.Build(node, object);
    // Build may have activated the object through the template's "active", so it is switched off
    // again before the fields are read.
    object.SetActive(false);
    // Looks for empty references only at a template's first use, to build later objects faster.
    auto& checked = The<Findings>().templatesWithoutEmptyReferences;
    checked.contains(name) ? builder.Finish() : builder.FinishWhole();
    // Reached only if nothing was thrown, so a template that failed is searched again at its next
    // use.
    checked.insert(name);
  } catch (...) {
    // The caller gets no reference to a half-built object, so it has to be removed here.
    Destroy(object);
    throw;
  }
  return object;
}

bool Template::HasRect() const {
  // KindOf needs a parent to fall back on. A template without "rect" or "transform" in its chain
  // gets the kind of the active scene's root.
  const SceneObject& world = The<Scenes>().Active().Root();
  return ObjectBuilder::KindOf(The<TemplateFiles>().Get(name), world) == SceneObject::Kind::Rect;
}

SceneObject& Template::Create(SceneObject& parent) const {
  SceneObject& object = CreateInactive(parent);
  // Comes last, when all fields are set, since activating is what lets the hooks run. The state is
  // taken from the document again because CreateInactive has overwritten it on the object.
  object.SetActive(StartsActive(The<TemplateFiles>().Get(name)));
  return object;
}

void DescribeValue(Field& field, Template& value) {
  if (!field.IsReading()) return field.Write(value.Name());
  if (field.Given().IsNull()) return void(value = {});
  if (!field.Given().IsString()) return field.AddWrongKind("the name of a template");
  value = Template(field.Given().ToString());
  // Checks only that the file exists and leaves reading to Get, so templates may name each other
  // in their fields.
  if (!AssetExists("templates/" + value.Name() + ".json")) {
    field.AddProblem("there is no template \"" + value.Name() + "\"");
  }
}

const Json& TemplateFiles::Get(const std::string& name) {
  if (const auto found = files.find(name); found != files.end()) return found->second;
  // Builders hold references into a document while its nested templates are loaded here, so
  // entries must stay in place and must not be dropped. If reading throws, nothing is stored and
  // the next call tries again.
  return files.emplace(name, ReadJsonAsset("templates/" + name + ".json")).first->second;
}

void ReadScene(const std::string& name, SceneObject& root) {
  const std::string file = "scenes/" + name + ".json";
  const Json json = ReadJsonAsset(file);
  ObjectBuilder builder(file, root);
  // Only "objects" is read; the root's own name, state and components don't come from the
  // document.
  builder.AddChildren(json["objects"], root);
  builder.FinishWhole();
}

}  // namespace Engine
