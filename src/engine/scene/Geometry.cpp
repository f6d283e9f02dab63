/*
 * Reads and writes vectors and rectangles as plain lists of numbers, through arrays that start
 * with the present values.
 */
#include "scene/Geometry.h"

namespace Engine {

void DescribeValue(Field& field, Vector2& value) {
  std::array<float, 2> numbers{value.x, value.y};
  DescribeValue(field, numbers);
  value = {numbers[0], numbers[1]};
}

// When two numbers are given, the present z stays.
void DescribeValue(Field& field, Vector3& value) {
  if (field.IsReading() && field.Given().Count() == 2) {
    Vector2 flat = value.Flat();
    DescribeValue(field, flat);
    value = Vector3(flat, value.z);
    return;
  }
  std::array<float, 3> numbers{value.x, value.y, value.z};
  DescribeValue(field, numbers);
  value = {numbers[0], numbers[1], numbers[2]};
}

// Documents hold the size, not the upper corner: 10, 20, 30, 40 ends at 40, 60.
void DescribeValue(Field& field, Rectangle& value) {
  std::array<float, 4> numbers{value.min.x, value.min.y, value.Width(), value.Height()};
  DescribeValue(field, numbers);
  value = Rectangle::At({numbers[0], numbers[1]}, {numbers[2], numbers[3]});
}

}  // namespace Engine
