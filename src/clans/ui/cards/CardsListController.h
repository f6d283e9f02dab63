#pragma once

#include <optional>
#include <vector>

#include "canvas/HorizontalLayout.h"
#include "clans/ui/cards/BaseCard.h"
#include "widgets/ScrollView.h"

namespace Quenvale::Clans {

// A strip of cards. If a marked card is out of view, an arrow leads there.
class CardsListController final : public Engine::Component {
 public:
  void Inject(const FragmentsSystem& newSystem) { system.emplace(newSystem); }  // call it before OnStart
  void OnCardAdded(const std::vector<Engine::Ref<BaseCard>>& newCards);
  void UpdateCards();

  void MovePreviousItem() { MoveTo(previous, *movePrevButton); }
  void MoveNextItem() { MoveTo(next, *moveNextButton); }

  void Describe(Engine::Fields& field) override {
    ENGINE_FIELDS(field, movePrevButton, moveNextButton, scroll, contentGroup);
  }

 protected:
  void OnStart() override;

 private:
  using MarkRef = Engine::Ref<CardActivityMark>;

  void UpdateArrows();
  void MoveTo(const MarkRef& mark, Engine::Button& arrow);
  float LeftEdge(const CardActivityMark& mark) const;

  Engine::Ref<Engine::Button> movePrevButton;
  Engine::Ref<Engine::Button> moveNextButton;
  Engine::Ref<Engine::ScrollView> scroll;
  Engine::Ref<Engine::HorizontalLayout> contentGroup;

  std::optional<FragmentsSystem> system;
  std::vector<Engine::Ref<BaseCard>> cards;
  std::vector<MarkRef> marks;  // in the order of the cards
  MarkRef previous;            // the arrows' targets; null if there is no arrow
  MarkRef next;
};

}  // namespace Quenvale::Clans
