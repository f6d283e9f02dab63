#include <algorithm>
#include <map>

#include "engine/widgets/WidgetTest.h"
#include "events/Property.h"
#include "navigation/router/RouterService.h"
#include "navigation/views/VMScroller.h"
#include "scene/ComponentType.h"

namespace {

using namespace Emberfield::Services::Router;

struct NameVM {
  explicit NameVM(const std::string& text) : name(text) { ++Engine::The<Count>().made; }
  struct Count {
    int made = 0;
  };
  Engine::Lifetime lifetime;
  Engine::Property<std::string> name;
};

class NameCell final : public VMScrollerCell<NameVM> {
 public:
  using VMScrollerCell::Router;
  std::string text;

 protected:
  void InitRx(Subscriptions& disp) override {
    ViewModel()->name.Subscribe(disp.Owner(), [this](const std::string& name) { text = name; });
  }
};
const Engine::ComponentType<NameCell> cellType;

class NameRow final : public VMScrollerRow<NameVM> {};
const Engine::ComponentType<NameRow> rowType;

class NameList final : public VMScroller<NameVM> {
 public:
  int filled = 0;

 protected:
  Engine::Template GetCellTemplate(NameVM&) override {
    return Engine::Template(CountPerRow() == 1 ? "views/Name" : "views/NameRow");
  }
  void SetData(UIScrollerCell& cell, int dataIndex, int cellIndex) override {
    ++filled;
    VMScroller::SetData(cell, dataIndex, cellIndex);
  }
};
const Engine::ComponentType<NameList> listType;

// A view in which two cells of 50 fit.
class VMScrollerTest : public WidgetTest {
 protected:
  NameList& MakeList(int countPerRow = 1) {
    return Build(R"({ "rect": { "size": [200, 100] },
      "components": [ { "ScrollView": { "content": "Content" } }, { "RecycledList": {} },
                      { "NameList": { "countPerRow": )" +
                 std::to_string(countPerRow) + R"( } } ],
      "children": [ { "name": "Content",
                      "rect": { "anchors": "StretchTop", "pivot": [0.5, 1], "size": [0, 0] } } ] })")
        .Get<NameList>();
  }
  static std::string Seen(const NameList& list) {
    std::multimap<float, std::string> texts;  // by place
    for (const auto& cell : list.Object().AllBelow<NameCell>()) {
      texts.emplace(-cell->Object().Rect().WorldRect().max.y, cell->text);
    }
    std::string seen;
    for (const auto& [place, text] : texts) seen += text + " ";
    return seen;
  }
  static Engine::ScrollView& Scroll(const NameList& list) { return list.Object().Get<Engine::ScrollView>(); }

  Engine::ReactiveList<std::string> names;
};

TEST_F(VMScrollerTest, MakesOnlyWhatIsSeenAndFollowsTheList) {
  for (int i = 0; i < 10'000; ++i) names.Add(std::to_string(i));
  VMPool<NameVM, std::string> pool(names);
  NameList& list = MakeList();
  list.Init(pool);
  Frame();
  EXPECT_EQ(Seen(list), "0 1 2 ");
  Scroll(list).SetVerticalPosition(0.5f);
  Frame();
  EXPECT_EQ(Seen(list), "4999 5000 5001 ");
  EXPECT_EQ(Engine::The<NameVM::Count>().made, 6);

  const float place = Scroll(list).Content().AnchoredPosition().y;
  names.Replace(5000, "new");
  names.Move(5001, 4999);
  Frame();
  EXPECT_EQ(Seen(list), "5001 4999 new ");
  EXPECT_EQ(Scroll(list).Content().AnchoredPosition().y, place);

  while (names.Count() > 2) names.RemoveAt(0);
  Frame();
  EXPECT_EQ(Seen(list), "9998 9999 ");
  names.Clear();
  Frame();
  EXPECT_EQ(Seen(list), "");
}

TEST_F(VMScrollerTest, WhatIsUsedAgainForgetsItsFormerViewModel) {
  names.Add("a");
  VMPool<NameVM, std::string> first(names);
  VMPool<NameVM, std::string> second(std::vector<std::string>{"b"});
  NameList& list = MakeList();
  list.Init(first);
  Frame();
  list.Init(second);
  Frame();
  EXPECT_EQ(Seen(list), "b ");
  first[0]->name.SetValue("changed");
  EXPECT_EQ(Seen(list), "b ");
  second[0]->name.SetValue("c");
  EXPECT_EQ(Seen(list), "c ");

  const int filled = list.filled;
  names.Add("d");
  Frame();
  EXPECT_EQ(list.filled, filled);
}

TEST_F(VMScrollerTest, ACellReachesTheRouterOfTheGame) {
  using namespace Quenvale::GameCore;
  const RouterConfig config;
  RouterService router(config);
  DInjector::CreateCompositionRoot(CompositionTag::Root)->Add<IRouterService>(&router);
  EXPECT_EQ(&NameCell::Router(), &router);
}

TEST_F(VMScrollerTest, CatchesUpWithWhatHappenedWhileItWasHidden) {
  names.Add("a");
  names.Add("b");
  VMPool<NameVM, std::string> pool(names);
  NameList& list = MakeList();
  list.Init(pool);
  Frame();
  list.Object().SetActive(false);
  pool[0]->name.SetValue("A");
  names.RemoveAt(1);
  Frame();
  list.Object().SetActive(true);
  Frame();
  EXPECT_EQ(Seen(list), "A ");
}

TEST_F(VMScrollerTest, TheLastRowHidesWhatItHasNoItemFor) {
  VMPool<NameVM, std::string> pool(std::vector<std::string>{"a", "b", "c"});
  NameList& list = MakeList(2);
  list.Init(pool);
  Frame();
  EXPECT_EQ(Seen(list), "a b c ");
  EXPECT_EQ(Scroll(list).Content().Size().y, 100);
}

}  // namespace
