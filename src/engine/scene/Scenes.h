#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "events/Event.h"
#include "frame/Task.h"
#include "scene/SceneObject.h"

namespace Engine {

// A group of objects that come and go together.
class Scene {
 public:
  explicit Scene(std::string name);

  const std::string& Name() const { return name; }
  // Holds the top level objects; it is no part of their paths.
  SceneObject& Root() const { return *root; }
  SceneObject& AddObject(std::string name, SceneObject::Kind kind = SceneObject::Kind::World) {
    return root->AddChild(std::move(name), kind);
  }

 private:
  friend class Scenes;

  std::string name;
  std::unique_ptr<SceneObject> root;
  // All numbers of its components lie between these.
  std::uint64_t firstNumber = 0;
  std::uint64_t lastNumber = 0;
};

// The scenes that are loaded, and the hooks of everything in them.
class Scenes {
 public:
  Scenes();
  ~Scenes();

  enum class Mode { Alone, Beside };

  // Builds the scene from "scenes/NAME.json" of the assets in a later frame. Alone, it takes the place of all
  // others and becomes the active one.
  Task<> Load(std::string name, Mode mode = Mode::Alone);
  void Unload(std::string_view name);
  // At once, and without a file: for code that builds its scene itself.
  Scene& Add(std::string name);
  Scene& Replace(std::string name);  // it takes the place of all others

  Scene* Find(std::string_view name) const;
  // Receives what is created without a parent.
  Scene& Active() const { return *active; }
  void SetActive(Scene& scene);  // nothing happens if it was replaced meanwhile
  // Holds what survives the loading of scenes.
  Scene& Surviving() const { return *surviving; }
  const std::vector<std::unique_ptr<Scene>>& All() const { return scenes; }
  Event<Scene&> Loaded;

  // Searches go through all loaded scenes.
  template <class T>
  Ref<T> FindFirst(bool alsoInactive = false) const {
    for (const auto& scene : scenes) {
      if (auto found = scene->Root().template FindBelow<T>(alsoInactive)) return found;
    }
    return {};
  }
  template <class T>
  std::vector<Ref<T>> FindAll(bool alsoInactive = false) const {
    std::vector<Ref<T>> found;
    for (const auto& scene : scenes) {
      for (auto& each : scene->Root().template AllBelow<T>(alsoInactive)) found.push_back(each);
    }
    return found;
  }
  SceneObject* FindTagged(std::string_view tag) const;
  SceneObject* FindPath(std::string_view path) const;
  // How often an object has come below another one.
  std::uint64_t Moves() const { return moves; }

  // The steps of a frame, called by the frame loop.
  void RunStartHooks();
  void RunFrameHooks();
  void RunLateFrameHooks();
  void RunFixedSteps();
  void DestroyMarked();

  void TellPause(bool paused);
  void TellFocus(bool focused);
  void TellQuit();

  // Ends everything at once, surviving objects too.
  void Clear();

 private:
  friend class Component;
  friend class SceneObject;
  friend void Destroy(SceneObject& object);
  friend void Destroy(Component& component);
  class Batch;

  using Hook = void (Component::*)();
  void RunHooks(std::vector<Component*>& list, std::uint8_t flag, Hook hook, std::string_view name);
  void TellAll(const std::function<void(Component&)>& tell);
  void SortHooks();
  void NumberAll();
  void Number(SceneObject& object, std::uint64_t& last);
  static std::uint64_t FirstNumberIn(const SceneObject& object);
  static std::uint64_t LastNumberIn(const SceneObject& object);
  static std::uint64_t NumberBefore(const SceneObject& object);
  static std::uint64_t NumberAfter(const SceneObject& object);
  static bool IsEarlier(const Component* a, const Component* b);  // in the order of the hooks
  template <class Visit>
  void ForEachListOf(const Component& component, Visit&& visit);

  ComponentKind& KindOf(const Component& component);
  void Enter(Component& component);
  void Leave(Component& component);
  void Activate(SceneObject& top);
  void Deactivate(SceneObject& top);
  void Wake(Component& component);
  void Close(Scene& scene);
  void CloseAll();
  void Bury(SceneObject& object);
  void Bury(Component& component);

  std::vector<std::unique_ptr<Scene>> scenes;  // the surviving one comes first
  std::vector<std::unique_ptr<Scene>> closed;  // gone with the end of the frame
  Scene* active = nullptr;
  Scene* surviving = nullptr;

  std::unordered_map<std::type_index, ComponentKind> kinds;
  // What has such a hook, in the order of the hooks. Who comes or goes does so alone; when something moved,
  // all is numbered anew.
  bool orderChanged = true;
  std::uint64_t moves = 0;
  std::vector<Component*> frameHooks;
  std::vector<Component*> lateFrameHooks;
  std::vector<Component*> fixedStepHooks;
  std::vector<Component*> arrived;  // not yet in the lists: hooks may run now
  std::vector<Component*> waitingForStart;
  std::vector<std::vector<Component*>> spareLists;

  std::vector<SceneObject*> markedObjects;
  std::vector<Component*> markedComponents;
  // Destroyed, but a task of theirs still runs.
  std::vector<std::unique_ptr<SceneObject>> keptObjects;
  std::vector<std::unique_ptr<Component>> keptComponents;
};
ENGINE_NAMES(Scenes::Mode, Alone, Beside)

}  // namespace Engine
