/*
 * Gives other code the canvas groups and root objects of one shared canvas. The references are
 * filled through Describe rather than by a constructor or setters, and the getters return them as
 * they are, without checking whether they refer to anything.
 */
#pragma once

#include "canvas/CanvasGroup.h"
#include "core/features/FeaturesInitOptions.h"
#include "scene/Component.h"

namespace Quenvale::GameCore {

// The canvas above all scenes, on which panels, alerts, toasts and flying rewards of the features appear.
class CoreCanvasController final : public Engine::Component {
 public:
  Engine::Ref<Engine::CanvasGroup> ClansCanvasGroup() const { return clansCanvasGroup; }
  Engine::Ref<Engine::CanvasGroup> CoreCanvasGroup() const { return coreCanvasGroup; }
  Engine::Ref<Engine::CanvasGroup> GameCanvasGroup() const { return gameCanvasGroup; }
  Engine::Ref<Engine::SceneObject> CoreRoot() const { return coreRoot; }
  Engine::Ref<Engine::SceneObject> ClansRoot() const { return clansRoot; }
  Engine::Ref<Engine::SceneObject> GameRoot() const { return gameRoot; }

  // Pairs a root with the canvas group of the same layer, so that a caller can't combine, say, the
  // root of the clans with the group of the game. The order in the braces has to follow the
  // members of PanelRootData: root first, then group.
  PanelRootData CoreRootData() const { return {coreRoot, coreCanvasGroup}; }
  PanelRootData ClansRootData() const { return {clansRoot, clansCanvasGroup}; }
  PanelRootData GameRootData() const { return {gameRoot, gameCanvasGroup}; }
  Engine::Ref<Engine::SceneObject> AlertsRoot() const { return alertsRoot; }
  Engine::Ref<Engine::SceneObject> NotificationController() const { return notificationController; }
  Engine::Ref<Engine::SceneObject> DropItemSystemsRoot() const { return dropItemSystemsRoot; }

  void Describe(Engine::Fields& field) override;

 protected:
  // The features go on using this canvas while scenes change, so its object mustn't disappear with
  // the scene that it came from.
  void OnCreated() override { Object().SurviveSceneLoads(); }

 private:
  Engine::Ref<Engine::CanvasGroup> clansCanvasGroup;
  Engine::Ref<Engine::CanvasGroup> coreCanvasGroup;
  Engine::Ref<Engine::CanvasGroup> gameCanvasGroup;
  Engine::Ref<Engine::SceneObject> coreRoot;
  Engine::Ref<Engine::SceneObject> clansRoot;
  Engine::Ref<Engine::SceneObject> gameRoot;
  Engine::Ref<Engine::SceneObject> alertsRoot;
  Engine::Ref<Engine::SceneObject> notificationController;  // the view of the toasts
  Engine::Ref<Engine::SceneObject> dropItemSystemsRoot;
};

}  // namespace Quenvale::GameCore
