#include "engine/widgets/WidgetTest.h"
#include "widgets/recycled/RecycledList.h"

namespace {

using Engine::RecycledList;
using Engine::ScrollView;
using Engine::Vector2;

struct Heights final : Engine::RecycledListSource {
  int CellCount() override { return count; }
  Engine::Template CellTemplate(int) override { return Engine::Template("test/Cell"); }
  float CellHeight(int index) override { return index % 10 == 9 ? 80 : 40; }
  void FillCell(Engine::SceneObject& cell, int index) override {
    cell.SetName(std::to_string(index));
    ++filled;
  }

  Engine::Lifetime lifetime;
  int count = 10'000;
  int filled = 0;
};

class RecycledListTest : public WidgetTest {
 protected:
  RecycledListTest() {
    scroll.Object().Get<RecycledList>().SetSource(source);
    Frame();
  }
  // Counted from the top of the view; NAN if the cell isn't shown.
  float TopOf(int index) const {
    const auto* cell = scroll.Content().Object().FindPath(std::to_string(index));
    if (!cell || !cell->IsActive()) return NAN;
    return -(cell->Rect().AnchoredPosition().y + scroll.Content().AnchoredPosition().y);
  }

  Heights source;
  ScrollView& scroll = Build(R"({ "rect": { "size": [200, 300] },
    "components": [ { "ScrollView": { "content": "Content", "isHorizontal": false } }, { "RecycledList": {} } ],
    "children": [ { "name": "Content",
                    "rect": { "anchors": "StretchTop", "pivot": [0.5, 1], "size": [0, 0] } } ] })")
                           .Get<ScrollView>();
};

TEST_F(RecycledListTest, UsesItsCellsAgainWhileItIsFlung) {
  scroll.SetVelocity({0, 3000});
  Frames(30);
  EXPECT_GT(scroll.Content().AnchoredPosition().y, 900);
  EXPECT_LE(scroll.Content().Object().ChildCount(), 10u);
  const int filled = source.filled;
  scroll.StopMovement();
  Frames(5);
  EXPECT_EQ(source.filled, filled);
}

TEST_F(RecycledListTest, CellsOfUnexpectedHeightDontMoveWhatIsSeen) {
  scroll.SetVerticalPosition(0.5f);
  Frame();
  for (int i = 0; i < 40; ++i) {
    const int watched = std::stoi(scroll.Content().Object().Child(0).Name());
    const float before = TopOf(watched);
    scroll.Content().SetAnchoredPosition(scroll.Content().AnchoredPosition() - Vector2{0, 30});
    Frame();
    const float after = TopOf(watched);
    if (!std::isnan(before) && !std::isnan(after)) EXPECT_NEAR(after, before + 30, 0.1f);
  }
  scroll.SetVerticalPosition(1);
  Frame();
  EXPECT_EQ(TopOf(0), 0);
}

TEST_F(RecycledListTest, AReloadKeepsThePlaceOrGoesToTheTop) {
  RecycledList& list = scroll.Object().Get<RecycledList>();
  scroll.SetVerticalPosition(0.5f);
  Frame();
  list.Reload(true);
  Frame();
  EXPECT_NEAR(scroll.VerticalPosition(), 0.5f, 0.001f);
  list.Reload(false);
  list.Reload(true);
  Frame();
  EXPECT_EQ(TopOf(0), 0);
  source.count = 0;
  list.Reload(true);
  Frame();
  EXPECT_TRUE(std::isnan(TopOf(0)));
  EXPECT_EQ(scroll.Content().Size().y, 0);
}

}  // namespace
