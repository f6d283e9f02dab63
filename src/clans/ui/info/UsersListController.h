#pragma once

#include <memory>
#include <vector>

#include "clans/service/members/ClanUser.h"
#include "clans/ui/kit/EdgeAnchoredMark.h"
#include "events/Event.h"
#include "scene/Component.h"
#include "scene/Template.h"

namespace Quenvale::Clans {

class UserCellController;
class UserMarkController;

// The members of a clan, sorted by role and then by score. Players who have only asked to join are left out.
class UsersListController final : public Engine::Component {
 public:
  // Somebody was tapped, at this point of the screen.
  Engine::Event<const std::shared_ptr<ClanUser>&, Engine::Vector2> OnUserSelected;

  void SetUsers(const ClanUserList& newUsers);
  void UpdateViews();
  void LostFocus();
  void ScrollToCurrentUser();

  void Describe(Engine::Fields& field) override;

 protected:
  void OnCreated() override;
  void OnEnabled() override { CheckMarksAnew(); }
  void OnDisabled() override { marks.HideAtOnce(); }

 private:
  UserCellController& CellAt(std::size_t index);
  void ShowHeadings();
  void CheckMarksAnew();
  Engine::Task<> CheckMarksLater();
  void CheckMarkForShow();

  Engine::Ref<Engine::ScrollView> scroll;
  Engine::Ref<Engine::SceneObject> cellRoot;
  Engine::Template cellTemplate;
  Engine::Ref<Engine::SceneObject> leadersHeading;  // both headings stand among the rows
  Engine::Ref<Engine::SceneObject> membersHeading;
  EdgeMarks marks;
  std::vector<Engine::Ref<UserMarkController>> markControllers;
  std::vector<Engine::Ref<UserCellController>> items;  // one for each of `users`, in the same order
  ClanUserList users;
  Engine::Ref<UserCellController> userItem;  // of the player himself
};

}  // namespace Quenvale::Clans
