#pragma once

#include <cstdint>
#include <memory>
#include <span>
#include <string>

#include "scene/Geometry.h"

struct SDL_Texture;

namespace Engine {

class Renderer;

// Pixels that can be drawn: rows from the top, 4 bytes a pixel (red, green, blue, straight alpha). Without a
// display they are kept all the same, and drawn when a screenshot is asked for.
class Texture {
 public:
  Texture(int width, int height);                                    // transparent
  static std::shared_ptr<Texture> FromPng(const std::string& path);  // throws with the file's name
  // From a PNG or the page of an atlas. Knows its size now; the pixels are read when it is first drawn, or on
  // a worker thread from ReadAhead on.
  static std::shared_ptr<Texture> FromFileWhenDrawn(const std::string& path);
  ~Texture();
  Texture(const Texture&) = delete;
  Texture& operator=(const Texture&) = delete;

  int Width() const { return width; }
  int Height() const { return height; }
  void Update(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels);

  void ReadAhead() const;
  bool IsRead() const;
  // The file of what a window shows; empty unless it was drawn, and read from a file.
  std::string DrawnFile() const;
  // Frees the pixels that came from a file; they are read again when it is drawn again.
  void Forget() const;

 private:
  friend class Painter;
  struct Content;

  Texture(int width, int height, std::unique_ptr<Content> content);
  // What this renderer draws, in colour or in grey; made when it is first asked for.
  SDL_Texture* For(const std::shared_ptr<Renderer>& renderer, bool grey) const;

  int width;
  int height;
  std::unique_ptr<Content> content;
};

}  // namespace Engine
