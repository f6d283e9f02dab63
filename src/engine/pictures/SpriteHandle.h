#pragma once

#include <memory>

namespace Engine {

class Field;
struct Sprite;

// A picture, which stays in memory as long as there is a handle to it. Documents give its address.
using SpriteHandle = std::shared_ptr<const Sprite>;
void DescribeValue(Field& field, SpriteHandle& sprite);

// Lets a worker thread read the pixels, so that they are there when the sprite is drawn. Does nothing without
// a window, where it may never be drawn.
void ReadAhead(const SpriteHandle& sprite);

}  // namespace Engine
