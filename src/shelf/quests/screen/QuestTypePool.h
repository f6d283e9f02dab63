/*
 * Lends out reward views and takes them back for reuse. PutItem files a view under its own
 * RewardType, so TakeItem finds it again only if asked for that same type.
 */
#pragma once

#include <map>
#include <string>
#include <vector>

#include "core/rewards/BaseRewardController.h"
#include "scene/SceneObject.h"
#include "scene/Template.h"

namespace Quenvale::GameCore::Features::Quests {

// Keeps views of rewards that are not needed now, by the type of reward that they can show.
class QuestTypePool {
 public:
  explicit QuestTypePool(Engine::SceneObject& root) : root(root) {}

  Rewards::BaseRewardController& TakeItem(const std::string& type, const Engine::Template& viewTemplate) {
    // A type asked for the first time gets an empty list here, so its view is created from the
    // template.
    auto& idle = idleItems[type];
    if (idle.empty()) return viewTemplate.Create(*root).Get<Rewards::BaseRewardController>();
    Rewards::BaseRewardController& item = *idle.back();
    idle.pop_back();
    // A reused view still has its old place among its siblings; moved to the end, it follows the
    // order of the calls.
    item.Object().SetAsLastSibling();
    item.Object().SetActive(true);
    return item;
  }

  void PutItem(Rewards::BaseRewardController& item) {
    item.Object().SetActive(false);
    idleItems[item.RewardType()].push_back(item);
  }

 private:
  Engine::Ref<Engine::SceneObject> root;
  std::map<std::string, std::vector<Engine::Ref<Rewards::BaseRewardController>>> idleItems;
};

}  // namespace Quenvale::GameCore::Features::Quests
