#pragma once

#include <memory>
#include <string>
#include <vector>

#include "frame/Task.h"
#include "pictures/SpriteHandle.h"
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

// The pictures of the asset folder, in the scale that suits the screen. The first part of an address names
// the atlas, which is there as long as somebody holds one of its sprites, and a while longer, so that what
// opens again soon does not wait for it.
class Pictures {
 public:
  bool Exists(const std::string& address) const;
  // None, and a warning, if there is no such picture. Its pixels are read when they are first drawn.
  SpriteHandle Get(const std::string& address);
  // Reads the pixels on a worker thread.
  Task<SpriteHandle> Load(std::string address);

  // A whole atlas, before something shows it: worker threads read the pixels. Throws if there is none.
  void ReadAhead(const std::string& atlas);
  // The files whose pictures were drawn, as far as they are still in memory.
  std::vector<std::string> DrawnFiles() const;

  int Scale() const;  // pixels a unit
  // For all that is asked for from now on.
  void SetScale(int scale);
  static constexpr int kSmallestScale = 2;
  static constexpr int kLargestScale = 5;

  // The screen calls this in every frame.
  void ReleaseUnused() { ReleaseUnused(kKeptUnused); }
  // All that nobody holds now, also what was used a moment ago.
  void ReleaseUnusedNow() { ReleaseUnused(0); }

  Pictures();
  ~Pictures();

 private:
  static constexpr double kKeptUnused = 30;  // seconds that an atlas stays after its last use
  void ReleaseUnused(double keptFor);

  struct Store;
  std::unique_ptr<Store> store;
};

}  // namespace Engine
