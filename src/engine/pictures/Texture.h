#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "scene/Geometry.h"

struct SDL_Texture;

namespace Engine {

class Renderer;

// Pixels that can be drawn: rows from the top, 4 bytes a pixel (red, green, blue, straight alpha).
class Texture {
 public:
  Texture(int width, int height);                                    // transparent
  static std::shared_ptr<Texture> FromPng(const std::string& path);  // throws with the file's name
  // Reads the size of a PNG or an atlas page now, the pixels when the texture is first drawn, or on a worker
  // thread after ReadAhead.
  static std::shared_ptr<Texture> FromFileWhenDrawn(const std::string& path);
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  int Width() const { return width; }
  int Height() const { return height; }
  void Update(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels);

  void ReadAhead() const;
  bool IsRead() const;
  // The texture's file; empty if there is none, or if no renderer has a copy.
  std::string DrawnFile() const;
  // Frees the pixels if FromFileWhenDrawn made the texture. They are read again when it is drawn again.
  void Forget() const;

 private:
  friend class Painter;
  struct Content;

  Texture(int width, int height, std::unique_ptr<Content> content);
  // This renderer's copy, in colour or in grey, made when it is first asked for.
  SDL_Texture* For(const std::shared_ptr<Renderer>& renderer, bool grey) const;

  int width;
  int height;
  std::unique_ptr<Content> content;
};

}  // namespace Engine
