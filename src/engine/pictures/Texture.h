#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "scene/Geometry.h"

struct SDL_Texture;

namespace Engine {

// Pixels that can be drawn: rows from the top, 4 bytes a pixel (red, green, blue, straight alpha). Without a
// display they are kept all the same, and drawn when a screenshot is asked for.
class Texture {
 public:
  Texture(int width, int height);                                    // transparent
  static std::shared_ptr<Texture> FromPng(const std::string& path);  // throws with the file's name
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  int Width() const { return width; }
  int Height() const { return height; }
  void Update(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels);

 private:
  friend class Painter;

  int width;
  int height;
  SDL_Texture* texture = nullptr;
};

}  // namespace Engine
