#pragma once

#include <memory>
#include <string>

#include "data/Fields.h"
#include "frame/Task.h"
#include "pictures/Texture.h"

namespace Engine {

// One picture of an atlas.
struct Sprite {
  std::string name;  // its address: the path below "pictures", as in "icons/lock"
  std::shared_ptr<const Texture> texture;
  Rectangle source;  // in the texture's pixels, y downwards
  Vector2 size;      // in units: what it measures at its natural size
  Vector2 pivot{0.5f, 0.5f};
  struct Border {
    float left = 0, bottom = 0, right = 0, top = 0;
    bool IsEmpty() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
  } border;  // in units: the edges that don't stretch
};

// Keeps the picture loaded as long as somebody holds it. Documents give its address.
using SpriteHandle = std::shared_ptr<const Sprite>;
void DescribeValue(Field& field, SpriteHandle& sprite);

// The pictures of the asset folder, in the scale that suits the screen.
class Pictures {
 public:
  bool Exists(const std::string& address) const;
  // Loads at once when it must; none, and a warning, when there is no such picture.
  SpriteHandle Get(const std::string& address);
  // Reads the atlas on a worker thread.
  Task<SpriteHandle> Load(std::string address);

  int Scale() const;  // pixels a unit, 2 to 5
  void SetScale(int scale);

  Pictures();
  ~Pictures();

 private:
  struct Store;
  std::unique_ptr<Store> store;
};

}  // namespace Engine
