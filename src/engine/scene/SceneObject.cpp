#include "scene/SceneObject.h"

#include <algorithm>
#include <charconv>
#include <stdexcept>

#include "application/Application.h"
#include "canvas/LayoutSizes.h"
#include "data/TypeRegister.h"
#include "scene/Scenes.h"

namespace Engine {

void ThrowLostReference(const std::type_info& type) {
  throw std::runtime_error("Followed an empty reference to " + ReadableName(type));
}

SceneObject::SceneObject(Engine::Scene& scene, std::string name, Kind kind)
    : scene(&scene), name(std::move(name)) {
  if (kind == Kind::World) {
    transform = std::make_unique<Transform>(*this);
  } else {
    auto made = std::make_unique<RectTransform>(*this);
    rect = made.get();
    transform = std::move(made);
  }
}

SceneObject::~SceneObject() = default;

SceneObject& SceneObject::AddChild(std::string childName, Kind kind) {
  SceneObject& child =
      *children.emplace_back(std::make_unique<SceneObject>(*scene, std::move(childName), kind));
  child.parent = this;
  child.active = active;
  MarkListsChanged();
  if (IsDestroyed()) child.MarkDestroyed();
  return child;
}

std::string SceneObject::Path() const {
  const SceneObject* above = Parent();
  return above ? above->Path() + "/" + name : name;
}

RectTransform& SceneObject::Rect() const {
  if (!rect) throw std::logic_error("\"" + Path() + "\" stands in the world and has no rectangle");
  return *rect;
}

void SceneObject::SetActive(bool newActive) {
  if (activeSelf == newActive) return;
  activeSelf = newActive;
  if (parent) parent->MarkListsChanged();
  if (!parent || !parent->active) return;
  newActive ? The<Scenes>().Activate(*this) : The<Scenes>().Deactivate(*this);
}

void SceneObject::SetParent(SceneObject* newParent, bool keepWorldPlace) {
  SceneObject& target = newParent ? *newParent : scene->Root();
  if (&target == parent || IsDestroyed()) return;
  if (target.IsBelow(*this)) throw std::logic_error("\"" + Path() + "\" can't become a part of itself");

  const Vector3 position = transform->Position();
  const float rotation = transform->Rotation();
  const Vector2 scale = transform->Scale();
  const Vector2 size = rect ? rect->Size() : Vector2{};

  auto self = Detach();
  parent = &target;
  target.children.push_back(std::move(self));
  target.MarkListsChanged();
  SetSceneBelow(*target.scene);
  if (target.IsDestroyed()) MarkDestroyed();

  if (keepWorldPlace) {
    if (rect) rect->SetSize(size);
    const Vector2 now = transform->Scale();
    const Vector3 own = transform->LocalScale();
    if (now.x != 0 && now.y != 0)
      transform->SetLocalScale({own.x * scale.x / now.x, own.y * scale.y / now.y, own.z});
    transform->SetRotation(rotation);
    transform->SetPosition(position);
  }

  const bool shouldBeActive = activeSelf && target.active;
  if (shouldBeActive != active) {
    shouldBeActive ? The<Scenes>().Activate(*this) : The<Scenes>().Deactivate(*this);
  }
  The<Scenes>().orderChanged = true;
  ++The<Scenes>().moves;
}

void SceneObject::SurviveSceneLoads() {
  SceneObject& target = The<Scenes>().Surviving().Root();
  if (parent != &target) SetParent(&target);
}

std::unique_ptr<SceneObject> SceneObject::Detach() {
  auto& siblings = parent->children;
  const auto place = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
  auto self = std::move(*place);
  siblings.erase(place);
  parent->MarkListsChanged();
  return self;
}

void SceneObject::SetSceneBelow(Engine::Scene& newScene) {
  if (scene == &newScene) return;
  scene = &newScene;
  for (const auto& child : children) child->SetSceneBelow(newScene);
}

std::size_t SceneObject::SiblingIndex() const {
  const auto& siblings = parent->children;
  const auto place =
      std::find_if(siblings.begin(), siblings.end(), [this](auto& each) { return each.get() == this; });
  return static_cast<std::size_t>(place - siblings.begin());
}

void SceneObject::SetSiblingIndex(std::size_t index) {
  auto& siblings = parent->children;
  const std::size_t from = SiblingIndex();
  const std::size_t to = std::min(index, siblings.size() - 1);
  if (from == to) return;
  const auto at = [&](std::size_t place) { return siblings.begin() + static_cast<std::ptrdiff_t>(place); };
  if (from < to) {
    std::rotate(at(from), at(from + 1), at(to + 1));
  } else {
    std::rotate(at(to), at(from), at(from + 1));
  }
  parent->MarkListsChanged();
  The<Scenes>().orderChanged = true;
}

bool SceneObject::IsBelow(const SceneObject& other) const {
  for (const SceneObject* object = this; object; object = object->parent) {
    if (object == &other) return true;
  }
  return false;
}

SceneObject* SceneObject::FindPath(std::string_view path) const {
  if (path.empty()) return const_cast<SceneObject*>(this);
  const auto slash = path.find('/');
  std::string_view step = path.substr(0, slash);
  const std::string_view rest = slash == std::string_view::npos ? std::string_view{} : path.substr(slash + 1);

  std::size_t skip = 0;
  const auto bracket = step.find('[');
  if (bracket != std::string_view::npos && step.ends_with(']')) {
    std::from_chars(step.data() + bracket + 1, step.data() + step.size() - 1, skip);
    step = step.substr(0, bracket);
  }
  for (const auto& child : children) {
    if (child->IsDestroyed() || child->name != step) continue;
    if (skip-- > 0) continue;
    return child->FindPath(rest);
  }
  return nullptr;
}

SceneObject& SceneObject::GetPath(std::string_view path) const {
  if (SceneObject* found = FindPath(path)) return *found;
  throw std::runtime_error("There is no \"" + std::string(path) + "\" below \"" + Path() + "\"");
}

Component& SceneObject::Add(std::unique_ptr<Component> component) {
  Component& added = *component;
  Insert(std::move(component));
  return added;
}

void SceneObject::Insert(std::unique_ptr<Component> component) {
  Component& added = *component;
  added.object = this;
  added.kind = &The<Scenes>().KindOf(added);
  added.layoutSizes = added.As<LayoutSizes>();
  components.push_back(std::move(component));
  The<Scenes>().Enter(added);
  MarkListsChanged();
  if (IsDestroyed()) return added.End();
  if (active) The<Scenes>().Wake(added);
}

void SceneObject::ThrowNotFound(const std::type_info& type, std::string_view where) const {
  throw std::runtime_error("There is no " + ReadableName(type) + " " + std::string(where) + " \"" + Path() +
                           "\"");
}

void SceneObject::MarkListsChanged() {
  ++revision;
  MarkTreeChanged();
}

void SceneObject::MarkTreeChanged() {
  for (SceneObject* object = this; object; object = object->parent) ++object->treeRevision;
}

void SceneObject::MarkDestroyed() {
  lifetime.End();
  for (const auto& component : components) component->End();
  for (const auto& child : children) child->MarkDestroyed();
}

void Destroy(SceneObject& object) {
  if (object.IsDestroyed()) return;
  object.MarkDestroyed();
  if (object.parent) object.parent->MarkListsChanged();
  The<Scenes>().markedObjects.push_back(&object);
}

void Destroy(Component& component) {
  if (component.IsDestroyed()) return;
  component.End();
  component.object->MarkListsChanged();
  The<Scenes>().markedComponents.push_back(&component);
}

}  // namespace Engine
