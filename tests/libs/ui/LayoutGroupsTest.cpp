#include <cmath>
#include <ostream>
#include <vector>

#include "engine/widgets/WidgetTest.h"

namespace {

using Engine::Vector2;

class LayoutGroupsTest : public WidgetTest {
 protected:
  // The middles of the children, seen from the middle of their parent.
  std::string Places(const std::string& layout, int children) {
    std::string list;
    for (int i = 0; i < children; ++i)
      list += (i ? "," : "") + std::string(R"({ "rect": { "size": [10, 10] } })");
    const auto& group = Build(R"({ "rect": { "size": [100, 100] }, "components": [)" + layout +
                              R"(], "children": [)" + list + "] }");
    Frame();
    std::string places;
    for (std::size_t i = 0; i < group.ChildCount(); ++i) {
      const Vector2 place = group.Child(i).Rect().LocalPosition().Flat();
      places += std::to_string(std::lround(place.x)) + "," + std::to_string(std::lround(place.y)) + " ";
    }
    return places;
  }
};

TEST_F(LayoutGroupsTest, AGridAlignsItsLastLineOnItsOwn) {
  const std::string grid =
      R"({ "CustomGridLayoutGroup": { "cellSize": [10, 10], "alignment": "MiddleCenter",
                                      "constraint": "FixedColumns", "constraintCount": 3 } })";
  EXPECT_EQ(Places(grid, 7), "-10,10 0,10 10,10 -10,0 0,0 10,0 0,-10 ");
  EXPECT_EQ(Places(grid, 6), "-10,5 0,5 10,5 -10,-5 0,-5 10,-5 ");
}

TEST_F(LayoutGroupsTest, AGridFromTheRightAlignsItsLastLineTheSame) {
  EXPECT_EQ(Places(R"({ "CustomGridLayoutGroup": { "cellSize": [10, 10], "alignment": "MiddleCenter",
                        "startCorner": "LowerRight", "constraint": "FixedColumns", "constraintCount": 3 } })",
                   4),
            "10,-5 0,-5 -10,-5 0,5 ");
}

TEST_F(LayoutGroupsTest, AReverseColumnShowsItsLastChildAtTheTop) {
  EXPECT_EQ(Places(R"({ "ReverseVerticalLayoutGroup": { "alignment": "MiddleCenter" } })", 3),
            "0,-10 0,0 0,10 ");
}

TEST_F(LayoutGroupsTest, ARadialGroupPutsItsChildrenOnACircle) {
  EXPECT_EQ(Places(R"({ "RadialLayoutGroup": { "fDistance": 40 } })", 4), "40,0 0,40 -40,0 0,-40 ");
}

}  // namespace
