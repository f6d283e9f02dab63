#pragma once

#include <memory>

namespace Engine {

class Field;
struct Sprite;

// Keeps a picture loaded as long as somebody holds it. Documents give its address.
using SpriteHandle = std::shared_ptr<const Sprite>;
void DescribeValue(Field& field, SpriteHandle& sprite);

// Reads its pixels on a worker thread, unless they are there, so that whoever draws it soon need not wait.
// Without a window nothing may ever be drawn, and nothing is read.
void ReadAhead(const SpriteHandle& sprite);

}  // namespace Engine
