#pragma once

#include <memory>

namespace Engine {

class Field;
struct Sprite;

// Keeps a picture loaded as long as somebody holds it. Documents give its address.
using SpriteHandle = std::shared_ptr<const Sprite>;
void DescribeValue(Field& field, SpriteHandle& sprite);

}  // namespace Engine
